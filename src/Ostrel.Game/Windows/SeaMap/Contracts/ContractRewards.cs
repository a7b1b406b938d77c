using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>How the windows of contractors show and hand over what they pay.</summary>
public static class ContractRewards
{
    /// <summary>Of one contract, with the state for their number.</summary>
    public static void Show(IView view, ListControl list, IReadOnlyList<IReward> rewards)
    {
        if (rewards.Count is >= 1 and <= 3)
            view.CurrentState = rewards.Count switch { 1 => "ONE_REWARD", 2 => "TWO_REWARD", _ => "THREE_REWARD" };
        list.Show<ContractorSendShipReward>(rewards);
    }

    /// <summary>Of the whole chain, on large cards. A new place shows itself only once it is won.</summary>
    public static void ShowFinal(ListControl list, ContractorModel contractor)
    {
        list.DataProvider = null;
        if (contractor.IsDestinationReward)
            list.UpdateListNew<ContractorSendShipDestinationReward>("mini_fleet/contractorFinalRewardDestinationRenderer");
        else
            list.UpdateListNew<ContractorSendShipReward>("mini_fleet/contractorFinalRewardRenderer");
        list.DataProvider = ListProvider.CreateFrom(contractor.GenerateRewards(isFinal: true));
    }

    /// <summary>The window closes: after the last contract with a flourish and the chest.</summary>
    public static void TakeLeave(ContractorErrand errand)
    {
        GameContext.SoundService.PlayFx(errand.Stage == Stage.Done ? FxKey.ContractorFinish : FxKey.UiClose);
        if (errand.TakeChest() is { } chest)
            GameContext.UI.Show(UIView.ChestRewardOpened, UILayerType.Popup, chest);
    }
}
