/*
 * Converts a scene point to window pixels through the camera of the current screen. Nothing is
 * cached, so the place stays right after the camera or the scene has changed.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>A point of the city, the sea map or an island.</summary>
internal sealed class ScenePoint(GamePlayer player, string name, Func<GPoint> where) : Spot
{
    public override GPoint Place
    {
        get
        {
            // With the camera at 100, a zoom of 2 and a focus of 400, a point at 150 lands at (150
            // - 100) * 2 + 400 = 500.
            var (scene, point) = (Scene, where());
            return new GPoint(
                (point.X - scene.CameraX) * scene.CameraZoom + scene.DefaultCameraFocusX,
                (point.Y - scene.CameraY) * scene.CameraZoom + scene.DefaultCameraFocusY);
        }
    }

    public override string? Obstacle
    {
        get
        {
            var (x, y) = Place;
            if (!new GRectangle(0, 0, Scene.StageWidth, Scene.StageHeight).Contains(x, y))
                return "it lies outside the window";
            if (!GamePlayer.UI!.HitTest(x, y))
                return null;
            return GamePlayer.UI.Root.ElementAt(x, y) is { } cover ? $"it is covered by {player.NameOf(cover)}" : "it is covered by a view";
        }
    }

    private BaseScreen Scene => BaseScreen.CurrentScreen ?? throw player.Failure($"There is no scene to show {name}.");

    public override void BringIntoView()
    {
        // A camera in motion would make the obstacle check below outdated at once.
        player.Comes(() => !Scene.IsTweening(), seconds: 5);
        // While the camera is locked, a lesson runs or a modal view is open, the camera stays put
        // and the obstacle remains.
        if (Obstacle is null || Scene.CameraLock || player.Lesson != 0 || player.Views.Any(static shown => shown.Layer.IsModal))
            return;
        var point = where();
        Scene.StopInertia();
        Scene.SetCameraToPosition(point.X, point.Y, 0);
        player.Frame();
    }

    public override string ToString() => name;
}
