namespace Ostrel.Game.PreGame;

/// <summary>A page before the game, over all others. Without the package of these pages it has no view and does nothing.</summary>
public abstract class OuterUIScreen : IDisposable
{
    private IStage? _stage;

    protected OuterUIScreen(string model)
    {
        if (OuterUI.Factory is not { } factory)
            return;
        View = factory.GenerateView(model);
        ComponentBinder.Bind(this, View.ComponentsMap);
        factory.Framework.AddChildAt(Root!, int.MaxValue);
        OuterUI.Add(this);
        _stage = GameContext.NativeStage;
        _stage.OnResize.Add(OnResize);
        Resize();
    }

    public View? View { get; private set; }

    protected UIControl? Root => (UIControl?)View?.Root;

    public virtual void Dispose()
    {
        _stage?.OnResize.Remove(OnResize);
        _stage = null;
        View?.Dispose();
        OuterUI.Remove(this);
        View = null;
    }

    /// <summary>The page is as large as the stage.</summary>
    protected virtual void Resize()
    {
        var stage = OuterUI.Factory!.Framework.StageArea;
        (Root!.Width, Root.Height) = (stage.Width, stage.Height);
    }

    private void OnResize(int width, int height) => Resize();
}
