/*
 * Builds a DevariSpine over two frames and passes play requests on to it. The constructor
 * schedules Build, which reads the skeleton, hooks it to the engine's update and schedules Start,
 * which binds the controls and plays the first animation. Json has to be set before Build runs and
 * Bindings before Start, since these steps run once. With spine animations switched off in the
 * framework nothing is scheduled, and Play returns at once.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>A short effect of the package's skeletons. The skeleton is built a frame after the control, when its view is complete.</summary>
public sealed class DevariSpineUIControl : DevariUIControl, ISpineUIControl
{
    public static new readonly UIClass Class = new(
        "Spine",
        UIControl.Class,
        UIProperty.Text<DevariSpineUIControl>("json", s => s.Json, (s, v) => s.Json = v),
        UIProperty.Text<DevariSpineUIControl>("animation", s => s.Animation, (s, v) => s.Animation = v),
        UIProperty.Bool<DevariSpineUIControl>("playOnStart", s => s.PlayOnStart, (s, v) => s.PlayOnStart = v),
        UIProperty.Of<DevariSpineUIControl, IHaveInteraction>("triggerButton", "IHaveInteraction", s => s.TriggerButton, (s, v) => s.TriggerButton = v),
        UIProperty.Of<DevariSpineUIControl, IReadOnlyList<object>>(
            "bindings",
            "Array<SpineBoneBinding>",
            s => s.Bindings,
            (s, v) => s.Bindings = v is null ? [] : [.. v.Cast<SpineBoneBinding>()]));

    private static readonly Logger Log = Logger.Of<DevariSpineUIControl>();

    private readonly UIFactory _factory;
    private UISignal1<ISpineUIControl>? _onAnimationFinished;
    private DevariSpine? _spine;
    /// <summary>
    /// Last animation asked for while _spine was null; a later request replaces an earlier one.
    /// </summary>
    private string? _waiting;
    /// <summary>
    /// Handle of the pending frame call, first for Build and then for Start, so that Dispose can
    /// cancel whichever is due.
    /// </summary>
    private int _start;

    public DevariSpineUIControl(UIFactory factory)
        : base(factory.Framework)
    {
        _factory = factory;
        if (Framework.SpineAnimationsEnabled)
            _start = Framework.UITime.NextFrame(Build);
    }

    public override UIClass UIClass => Class;

    public string? Json { get; set; }

    public string? Animation { get; set; }

    public bool PlayOnStart { get; set; }

    public IReadOnlyList<SpineBoneBinding> Bindings { get; set; } = [];

    public IHaveInteraction? TriggerButton
    {
        get;
        set
        {
            // Taken off the old button first, so that it no longer starts the animation.
            field?.OnTriggered.Remove(PlayOwnAnimation);
            field = value;
            value?.OnTriggered.Add(PlayOwnAnimation);
        }
    }

    public UISignal1<ISpineUIControl> OnAnimationFinished => _onAnimationFinished ??= new UISignal1<ISpineUIControl>();

    /// <summary>What is asked for before the skeleton stands is played then.</summary>
    public void Play(string? animation)
    {
        if (!Framework.SpineAnimationsEnabled)
            return;
        // A name is checked only when it reaches SetAnimation, so an unknown one that had to wait
        // throws from Start and not from here.
        if (_spine is null)
            _waiting = animation;
        else
            _spine.SetAnimation(animation);
    }

    public override void Dispose()
    {
        // The setter removes the listener from the button, which may outlive this control.
        TriggerButton = null;
        Framework.UITime.ClearNextFrame(_start);
        if (_spine is not null)
            Engine.Instance.OnUpdate.Remove(_spine.Update);
        _spine = null;
        _onAnimationFinished?.RemoveAll();
        _onAnimationFinished = null;
        base.Dispose();
    }

    private void PlayOwnAnimation() => Play(Animation);

    private void Build()
    {
        if (Json is null || _factory.UIPackage?.GetSpineAnimation(Json) is not { } json)
        {
            // This is no error for the caller: _spine stays null, and Play only stores names from
            // then on.
            Log.Warn("The package has no skeleton {0}.", Json);
            return;
        }
        _spine = new DevariSpine(json, _factory.UIPackage);
        _spine.OnFinished.Add(OnFinished);
        Element.Skin = new DevariSpineSkin(Id ?? "", _spine);
        Engine.Instance.OnUpdate.Add(_spine.Update);
        // Layouts have placed the bound controls by then.
        _start = Framework.UITime.NextFrame(Start);
    }

    private void Start()
    {
        // Build has set _spine by now, and Dispose would have cancelled this call.
        foreach (var binding in Bindings)
        {
            if (binding.Binding is not null)
                _spine!.AddBinding(binding.Bone, binding.Binding);
        }
        // A request made in the meantime goes before the control's own animation.
        if ((_waiting ?? (PlayOnStart ? Animation : null)) is { } first)
            Play(first);
    }

    private void OnFinished() => _onAnimationFinished?.Dispatch(this);
}
