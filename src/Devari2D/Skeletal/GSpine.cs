namespace Devari2D;

/// <summary>Skeletons over one page of pictures, of which one is played and drawn.</summary>
public sealed class GSpine : IAttachmentLoader, IDisposable
{
    private readonly Dictionary<string, GTexture> _regions;
    private readonly Dictionary<string, (Skeleton Skeleton, AnimationState State)> _skeletons = [];
    private Skeleton? _skeleton;

    public GSpine(string atlasText, GTexture texture) => _regions = AtlasText.Read(atlasText, texture);

    public AnimationState? ActiveState { get; private set; }

    public void AddSkeleton(string id, string json)
    {
        var data = SkeletonJson.Read(json, this);
        _skeletons[id] = (new Skeleton(data), new AnimationState(data));
    }

    public void SetActiveSkeleton(string id) => (_skeleton, ActiveState) = _skeletons[id];

    public void SetAnimation(int track, string name, bool loop)
    {
        ActiveState?.SetAnimation(track, name, loop);
        // It may be drawn before its first update.
        Pose();
    }

    public void Update(double milliseconds)
    {
        ActiveState?.Update(milliseconds / 1000);
        Pose();
    }

    /// <summary>Draws with the skeleton's origin at the point; the scale holds for places and pictures.</summary>
    public void Render(GContext context, double x, double y, double scaleX, double scaleY, double alpha) =>
        _skeleton?.Render(context, x, y, scaleX, scaleY, alpha);

    /// <summary>Nothing is played or drawn any more. The page stays with its owner.</summary>
    public void Dispose()
    {
        (_skeleton, ActiveState) = (null, null);
        _skeletons.Clear();
        _regions.Clear();
    }

    RegionAttachment? IAttachmentLoader.NewRegionAttachment(string skin, string name, string path) =>
        _regions.TryGetValue(path, out var texture) ? new RegionAttachment { Texture = texture, TrimShift = TrimShift(texture) } : null;

    private void Pose()
    {
        if (_skeleton is null || ActiveState is null)
            return;
        ActiveState.Apply(_skeleton);
        _skeleton.UpdateWorldTransform();
    }

    private static (double X, double Y) TrimShift(GTexture texture)
    {
        if (texture.GetFrame() is not { } frame)
            return default;
        var (halfWidth, halfHeight) = texture.Rotate ? (texture.HalfHeight, texture.HalfWidth) : (texture.HalfWidth, texture.HalfHeight);
        return (halfWidth - frame.X - frame.Width / 2, frame.Height / 2 + frame.Y - halfHeight);
    }
}
