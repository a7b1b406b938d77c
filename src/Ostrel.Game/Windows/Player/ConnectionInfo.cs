namespace Ostrel.Game.Windows;

/// <summary>The server cannot be reached. The player may try as often as he likes; the window goes once nothing waits any more.</summary>
public sealed class ConnectionInfo : BaseViewController
{
    private readonly CommunicationStack _stack = GameContext.CommunicationStack;

    [Component] private Button btnOk = null!;

    /// <summary>Above everything, and only once.</summary>
    public static void Open()
    {
        if (GameContext.UI is { } ui && !ui.IsAnyShown(UIView.ConnectionInfo))
            ui.ShowView(UIView.ConnectionInfo, UILayerType.MaxLayer);
    }

    public override void Start()
    {
        base.Start();
        MapListener(_stack, CommunicationStackEvent.ResponseParsed, OnCommunicationStackResponse);
        MapListener(_stack, CommunicationStackEvent.LostConnection, _ => View.ChangeStateToDefault());
        MapButton(btnOk, OnBtnOk);
        PlayFx(FxKey.UiOpen);
    }

    private void OnBtnOk()
    {
        PlayFx(FxKey.UiClicked);
        View.CurrentState = "CONNECTING";
        _stack.TryToReconnect();
    }

    private void OnCommunicationStackResponse(CommunicationStackEvent parsed)
    {
        if (_stack.StackEmpty)
            Close();
    }
}
