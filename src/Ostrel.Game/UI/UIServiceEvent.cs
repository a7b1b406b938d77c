namespace Ostrel.Game.UI;

/// <summary>A view has appeared or gone.</summary>
public sealed class UIServiceEvent(EventType<UIServiceEvent> type, UIView id, UILayerType layerType, object? viewTarget)
    : ContextEvent(type.Name)
{
    public static readonly EventType<UIServiceEvent> ShowView = new("UIServiceEvent.SHOW_VIEW");
    public static readonly EventType<UIServiceEvent> HideView = new("UIServiceEvent.HIDE_VIEW");

    /// <summary>The copy that stands for this one view, the same as its controller's id.</summary>
    public UIView Id { get; } = id;

    public UILayerType LayerType { get; } = layerType;

    /// <summary>The thing in the world that the view was shown for.</summary>
    public object? ViewTarget { get; } = viewTarget;
}
