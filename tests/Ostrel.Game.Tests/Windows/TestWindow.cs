namespace Ostrel.Game.Tests;

/// <summary>A window that writes down what happens to it.</summary>
public sealed class TestWindow : BaseViewController
{
    /// <summary>For the windows of one test; null makes them without traits.</summary>
    public static Func<BaseViewBehaviour[]>? Traits { get; set; }

    [Component]
    private Button btnOk = null!;

    public TestWindow()
    {
        foreach (var trait in Traits?.Invoke() ?? [])
            AddTrait(trait);
    }

    public List<string> Life { get; } = [];

    public override void Start()
    {
        base.Start();
        Life.Add("start");
        MapSignal(btnOk.OnTriggered, Close);
        MapListener(GameContext.UI, UIServiceEvent.HideView, hidden => Life.Add("heard " + hidden.Id));
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        Life.Add("data " + data);
    }

    protected override void OnClosing() => Life.Add("closing");

    protected override void Cleanup() => Life.Add("cleanup");
}
