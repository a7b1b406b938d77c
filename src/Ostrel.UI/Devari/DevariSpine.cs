/*
 * Plays one-shot animations of a skeleton and moves bound controls along with its bones.
 * SetAnimation starts one, Update advances it and places the controls, and Render draws it; the
 * last two do nothing unless _animating is set. When the animation completes, the flag is cleared,
 * OnFinished is dispatched, and the controls return to their place at rest unless a listener has
 * started another animation.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>One skeleton with the controls that follow its bones. It is seen only while an animation plays.</summary>
public sealed class DevariSpine
{
    private readonly Skeleton _skeleton;
    private readonly AnimationState _state;
    private readonly Dictionary<string, BoundControl> _bindings = [];
    private bool _animating;

    public DevariSpine(string json, UIPackage package)
    {
        var data = SkeletonJson.Read(json, new FakeSpineAtlasAttachementLoader(package));
        _skeleton = new Skeleton(data);
        _state = new AnimationState(data);
        _state.OnComplete.Add(OnAnimationCompleted);
    }

    public UISignal0 OnFinished { get; } = new();

    /// <summary>
    /// Throws for null and for a name the skeleton lacks; a running animation then goes on
    /// untouched.
    /// </summary>
    public void SetAnimation(string? name)
    {
        if (name is null || _skeleton.Data.FindAnimation(name) is null)
            throw new UIError("Missing spine animation: " + name);
        _state.SetAnimation(0, name, loop: false);
        _animating = true;
    }

    /// <summary>The control follows the bone from where it stands now; a later one replaces it.</summary>
    public void AddBinding(string bone, IBaseControl control) =>
        _bindings[bone] = new BoundControl(control, control.X, control.Y, control.ScaleX, control.ScaleY);

    public void Update(double milliseconds)
    {
        if (!_animating)
            return;
        _state.Update(milliseconds / 1000);
        // Completion may have cleared the flag during the update and put the controls at rest;
        // going on would move them away again.
        if (!_animating)
            return;
        _state.Apply(_skeleton);
        _skeleton.UpdateWorldTransform();
        UpdateBindings();
    }

    public void Render(double x, double y, double alpha)
    {
        if (_animating)
            _skeleton.Render(Engine.Instance.Context, x, y, 1, 1, alpha);
    }

    private void OnAnimationCompleted(TrackEntry entry)
    {
        // Cleared before the dispatch, so that a SetAnimation called by a listener can set it
        // again.
        _animating = false;
        OnFinished.Dispatch();
        // Whoever listens may have started the next one already.
        if (_animating)
            return;
        foreach (var binding in _bindings.Values)
            binding.Move(0, 0, 1, 1);
    }

    private void UpdateBindings()
    {
        foreach (var (name, binding) in _bindings)
        {
            if (_skeleton.FindBone(name) is not { } bone)
                continue;
            // The scale is the length of each bone axis, so turning does not change it: 0.6 and
            // 0.8 give 1.
            binding.Move(bone.WorldX, bone.WorldY, double.Hypot(bone.A, bone.C), double.Hypot(bone.B, bone.D));
            // Images also take alpha and colour from the slot that has the name of the bone.
            if (binding.Control is not Image || _skeleton.FindSlot(name) is not { } slot)
                continue;
            binding.Control.Alpha = slot.Color.W;
            binding.Control.Color = ColorUtils.FromRGB(slot.Color.X, slot.Color.Y, slot.Color.Z);
        }
    }

    /// <summary>A control with its place and scale at rest.</summary>
    private sealed record BoundControl(IBaseControl Control, double X, double Y, double ScaleX, double ScaleY)
    {
        /// <summary>
        /// Works from the values at rest, not the current ones, so moves do not add up: rest X 100
        /// and bone X 15 give 115 however often it runs.
        /// </summary>
        public void Move(double x, double y, double scaleX, double scaleY)
        {
            Control.X = X + x;
            Control.Y = Y + y;
            Control.ScaleX = ScaleX * scaleX;
            Control.ScaleY = ScaleY * scaleY;
        }
    }
}
