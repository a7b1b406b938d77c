namespace Ostrel.Game.UI;

/// <content>A key goes to the topmost view that has a use for it, and never past a modal one.</content>
public sealed partial class UIService
{
    private readonly List<IKeyTarget> _keyTargets = [];
    private readonly Dictionary<int, IKeyTarget?> _pressed = [];

    /// <summary>Until the result is disposed.</summary>
    public IDisposable AddKeyTarget(IKeyTarget target)
    {
        _keyTargets.Add(target);
        return new KeyListening(_keyTargets, target);
    }

    public bool IsModal(UIView id) => Find(id) is { Layer.IsModal: true };

    /// <summary>A modal view lies over this one: neither the pointer nor a key is meant for it.</summary>
    public bool IsUnderModal(UIView id)
    {
        var own = HeightOf(id);
        return _views.Exists(other => other.Layer.IsModal && HeightOf(other.Id).CompareTo(own) > 0);
    }

    /// <summary>Something is open that the back key would take away. On the sea it leads home.</summary>
    public bool IsAnythingOpen => _views.Exists(static shown => shown.Layer.IsModal)
        || _keyTargets.Exists(target => target.Takes(GKeyCode.Escape) && HeightOf(target.Id).Layer >= 0);

    /// <summary>The back key would press it, if its view lay on top.</summary>
    public bool IsCloseButton(Button button) => _keyTargets.Exists(target => target is KeyboardTrait keyboard && keyboard.IsClosedBy(button));

    /// <summary>What the back key would close if that view, which lies over everything, let it pass. The main display is no window.</summary>
    public KeyboardTrait? FindFrontToClose(BaseViewController cover)
    {
        var front = _keyTargets.OfType<KeyboardTrait>().Where(target => HeightOf(target.Id) is { Layer: >= 0 } height && height.CompareTo(HeightOf(cover.Id)) < 0)
            .MaxBy(target => HeightOf(target.Id));
        return front is null || IsUnderModal(front.Id) ? null : front;
    }

    private void ListenToKeys(bool listen)
    {
        if (listen)
        {
            _stage.OnBackButton.Add(OnBackButton);
            _stage.OnKeyDown.Add(OnKeyDown);
            _stage.OnKeyUp.Add(OnKeyUp);
        }
        else
        {
            _stage.OnBackButton.Remove(OnBackButton);
            _stage.OnKeyDown.Remove(OnKeyDown);
            _stage.OnKeyUp.Remove(OnKeyUp);
        }
    }

    private void OnBackButton() => FindKeyTarget(GKeyCode.Escape)?.OnKey(GKeyCode.Escape, down: false);

    private void OnKeyDown(int keyCode)
    {
        if (keyCode != GKeyCode.Escape)
            (_pressed[keyCode] = FindKeyTarget(keyCode))?.OnKey(keyCode, down: true);
    }

    private void OnKeyUp(int keyCode)
    {
        if (_pressed.Remove(keyCode, out var pressed) && FindKeyTarget(keyCode) == pressed)
            pressed?.OnKey(keyCode, down: false);
    }

    private IKeyTarget? FindKeyTarget(int keyCode)
    {
        if (Engine.Instance.ClickGuard.IsQuietEverywhere)
            return null;
        IKeyTarget? top = null;
        foreach (var target in _keyTargets)
        {
            if (target.Takes(keyCode) && (top is null || HeightOf(target.Id).CompareTo(HeightOf(top.Id)) >= 0))
                top = target;
        }
        return top is null || IsUnderModal(top.Id) ? null : top;
    }

    /// <summary>The main display lies over the menus of the scene, but the player is done with those first.</summary>
    private (int Layer, int Order) HeightOf(UIView id)
    {
        var order = _views.FindIndex(shown => shown.Id == id);
        var layer = order < 0 ? null : _views[order].Layer.LayerType;
        return (layer is null || layer == UILayerType.MainHud ? -1 : layer.Id, order);
    }

    private sealed class KeyListening(List<IKeyTarget> targets, IKeyTarget target) : IDisposable
    {
        public void Dispose() => targets.Remove(target);
    }
}
