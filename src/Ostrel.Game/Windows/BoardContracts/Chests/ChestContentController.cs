namespace Ostrel.Game.Windows;

/// <summary>The look into the chest that is played for.</summary>
public interface IChestContentController : IDisposable
{
    void SetData(IBoardContractCycleChestContent content);
}

/// <summary>What the looks into both kinds of chest have: the open chest and a button that closes them.</summary>
public abstract class ChestContentController : ViewPart, IChestContentController
{
    private readonly Action _onClose;

    [Component] private Image imgChest = null!;
    [Component] private IHaveInteraction btnClose = null!;

    protected ChestContentController(IView view, Action onClose)
        : base(view) => btnClose.OnTriggered.Add(_onClose = onClose);

    public void SetData(IBoardContractCycleChestContent content)
    {
        imgChest.Picture.Show(Thumbnail.UI, BoardContractsUtil.GetChestTexture(content.Definition, closed: false));
        ShowRewards(content);
    }

    public void Dispose()
    {
        btnClose.OnTriggered.Remove(_onClose);
        GC.SuppressFinalize(this);
    }

    protected abstract void ShowRewards(IBoardContractCycleChestContent content);
}
