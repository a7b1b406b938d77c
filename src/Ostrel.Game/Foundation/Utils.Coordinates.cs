using System.Numerics;

namespace Ostrel.Game.Foundation;

/// <summary>Ways between the tiles of a grid, the world of a scene and the screen.</summary>
public static partial class Utils
{
    private static readonly GVector3D XAxis = new(1, 0, 0);
    private static readonly GVector3D YAxis = new(0, 1, 0);
    private static readonly GVector3D ZAxis = new(0, 0, 1);

    /// <summary>The scene point of a tile.</summary>
    public static GPoint TwoDToIso(
        int posX, int posY, int tileWidthHalf, int tileHeightHalf, int gridOffsetX, int gridOffsetY) =>
        new(tileWidthHalf * (posX - posY) + gridOffsetX, tileHeightHalf * (posX + posY) + gridOffsetY);

    /// <summary>The tile under a scene point, rounded up.</summary>
    public static GPoint IsoToTwoD(
        double posX, double posY, double tileWidthHalf, double tileHeightHalf, double gridOffsetX, double gridOffsetY)
    {
        var across = (posX - gridOffsetX) / tileWidthHalf;
        var down = (posY - gridOffsetY) / tileHeightHalf;
        return new GPoint(Math.Ceiling((across + down) / 2), Math.Ceiling((down - across) / 2));
    }

    public static GPoint IsoToScreen(
        GPoint position, double cameraX, double cameraY, double cameraZoom, int screenWidth, int screenHeight) =>
        new(screenWidth / 2.0 + (position.X - cameraX) * cameraZoom, screenHeight / 2.0 + (position.Y - cameraY) * cameraZoom);

    public static GPoint ScreenToIso(
        GPoint position, double cameraX, double cameraY, double cameraZoom, int screenWidth, int screenHeight) =>
        new((position.X - screenWidth / 2.0) / cameraZoom + cameraX, (position.Y - screenHeight / 2.0) / cameraZoom + cameraY);

    /// <summary>Rectangles that only touch do not intersect.</summary>
    public static bool RectangleIntersect(int l1, int r1, int t1, int b1, int l2, int r2, int t2, int b2) =>
        l2 < r1 && l1 < r2 && t1 < b2 && t2 < b1;

    /// <summary>Seen from above: the height does not count.</summary>
    public static double Distance(GVector3D a, GVector3D b) => double.Hypot(a.X - b.X, a.Y - b.Y);

    /// <summary>Places a 3D model: its size, its turns in degrees, and then its position.</summary>
    public static void UpdateSceneMatrix(
        GMatrix3D sceneMatrix,
        double scale,
        double posX,
        double posY,
        double posZ,
        double rotationX,
        double rotationY,
        double rotationZ) =>
        sceneMatrix.Identity()
            .AppendScale(scale, scale, scale)
            .AppendRotation(rotationX, XAxis)
            .AppendRotation(rotationY, YAxis)
            .AppendRotation(rotationZ, ZAxis)
            .AppendTranslation(posX, posY, posZ);

    /// <summary>Whether the straight line through two points passes through the box of a placed model.</summary>
    public static bool CheckLineAndBox(
        GVector3D from, GVector3D to, GVector3D boxLow, GVector3D boxHigh, GMatrix3D modelMatrix, double modelScale)
    {
        var half = (ToVector(boxHigh) - ToVector(boxLow)) / 2;
        var centre = (ToVector(boxHigh) + ToVector(boxLow)) / 2 * (float)modelScale;
        var placed = modelMatrix.Value;
        // Models float on the water: their height moves the picture, not the box.
        placed.M43 = 0;
        placed *= Matrix4x4.CreateTranslation(centre.X, centre.Y, -centre.Z);
        if (!Matrix4x4.Invert(placed, out var toBox))
            return false;

        var start = Vector3.Transform(ToVector(from), toBox);
        var middle = (start + Vector3.Transform(ToVector(to), toBox)) / 2;
        var direction = start - middle;
        var reach = Vector3.Abs(direction);
        var gap = Vector3.Abs(Vector3.Cross(direction, middle));
        return gap.X <= half.Y * reach.Z + half.Z * reach.Y
            && gap.Y <= half.X * reach.Z + half.Z * reach.X
            && gap.Z <= half.X * reach.Y + half.Y * reach.X;
    }

    private static Vector3 ToVector(GVector3D vector) => new((float)vector.X, (float)vector.Y, (float)vector.Z);
}
