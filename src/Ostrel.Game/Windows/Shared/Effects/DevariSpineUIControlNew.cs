namespace Ostrel.Game.Windows;

/// <summary>
/// A moving figure of the game's assets, which a window puts into one of its groups. What is asked of it before it is loaded
/// happens then; one that cannot be had stays empty.
/// </summary>
public sealed class DevariSpineUIControlNew(UIFactory factory) : DevariUIControl(factory.Framework)
{
    private const string Skeleton = "default";

    private readonly Dictionary<string, Action> _events = [];
    private AssetHandle? _assetHandle;
    private GSpine? _spine;
    private string? _animationName;
    private bool _loop;
    private double _scale;

    /// <summary>The light that turns behind something precious.</summary>
    public static DevariSpineUIControlNew Glow(double scale)
    {
        var glow = new DevariSpineUIControlNew(GameContext.UIFactory);
        glow.Init("S_material_glow", scale);
        glow.PlayAnim("material_glow");
        return glow;
    }

    public void Init(string spineName, double scale)
    {
        Release();
        _scale = scale;
        _assetHandle = GameContext.AssetStorage.GetSpineAnim(spineName);
        _assetHandle.AddObserver(this, OnSpineAnimRdy);
    }

    /// <summary>The animation that was asked for last goes on as it is, also when it has ended.</summary>
    public void PlayAnim(string name, bool loop = true)
    {
        if (name == _animationName)
            return;
        (_animationName, _loop) = (name, loop);
        _spine?.SetAnimation(0, name, loop);
    }

    /// <summary>An event of the animations has one callback: the last one given.</summary>
    public void AddEventListener(string name, Action callback) => _events[name] = callback;

    public void RemoveEventListener(string name) => _events.Remove(name);

    public override void Dispose()
    {
        Release();
        base.Dispose();
    }

    private void Release()
    {
        _spine?.ActiveState!.OnEvent.Remove(OnEventHandler);
        _spine?.Dispose();
        _spine = null;
        Element.Skin?.Dispose();
        Element.Skin = null;
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
    }

    private void OnSpineAnimRdy()
    {
        var data = (SpineData)_assetHandle!.Asset!;
        _spine = new GSpine(data.Atlas, data.Texture);
        _spine.AddSkeleton(Skeleton, data.Anim);
        _spine.SetActiveSkeleton(Skeleton);
        _spine.ActiveState!.OnEvent.Add(OnEventHandler);
        if (!string.IsNullOrEmpty(_animationName))
            _spine.SetAnimation(0, _animationName, _loop);
        Element.Skin = new GUISpineSkinNew("", _spine, _scale);
    }

    private void OnEventHandler(TrackEntry entry, string name) => _events.GetValueOrDefault(name)?.Invoke();
}
