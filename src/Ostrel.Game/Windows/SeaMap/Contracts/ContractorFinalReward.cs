namespace Ostrel.Game.Windows;

/// <summary>A look at what a contractor pays for his whole chain. Nothing is claimed here.</summary>
public sealed class ContractorFinalReward : Window<ContractorModel>
{
    [Component] private ListControl lstRewards = null!;

    public ContractorFinalReward() => AddTrait(KeyboardTrait.CloseStatic("btnCollect"));

    protected override void Begin(ContractorModel contractor)
    {
        lstRewards.RendererContext = "DARK_MODE";
        ContractRewards.ShowFinal(lstRewards, contractor);
        View.CurrentState = UIText.Of(lstRewards.DataProvider!.Length);
    }
}
