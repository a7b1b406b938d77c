using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>What the windows of the pass ask of it alike.</summary>
public static class BattlepassWindows
{
    /// <summary>What a video, or the bought pass, makes of everybody's reward.</summary>
    public const int VideoaddMultiplier = 2;

    /// <summary>Besides the player's points and level, these change what can be claimed.</summary>
    public static readonly IReadOnlyList<EventType<BattlepassesModelEvent>> Changes =
        [BattlepassesModelEvent.TierUpdate, BattlepassesModelEvent.PurchasedUpdate];

    extension(BattlepassModel pass)
    {
        public double Points => GameContext.MaterialModel.GetAmount(pass.CollectedMaterialId);

        public bool IsBought => pass.Purchased == BattlepassModel.IsPurchased;

        public bool IsBeingPaid => GameContext.PaymentService.WaitingToDelivery(IdOf(pass.Definition).ToString(), pass.Definition.InappId);

        /// <summary>Not after its event has ended under an open window.</summary>
        public bool CanClaimNow(string type) => GameContext.Battlepasses.Battlepass == pass && pass.CanClaim(type, pass.Points);

        /// <summary>What the player would get on one track of a tier. Of ships, captains and chests there is always one.</summary>
        public ChestReward? RewardOf(string type, int tierId)
        {
            var reward = pass.GetTrack(type)!.GetFirstReward(tierId, GameContext.PlayerModel.Level);
            if (reward is { ObjectType: var kind } && type == BattlepassesModel.Standard && pass.IsBought
                && kind != ObjectType.Captain && kind != ObjectType.Chest && kind != ObjectType.Ship)
            {
                reward.Amount *= VideoaddMultiplier;
            }
            return reward;
        }

        public void OpenPayment()
        {
            if (pass.Purchased == BattlepassModel.NotPurchased && !pass.IsBeingPaid)
                GameContext.UI.Show(UIView.BattlepassPayment, UILayerType.Popup, pass.Definition);
        }
    }

    public static StorePrice PriceOf(BattlepassDefinition pass) => new(pass, IdOf(pass));

    /// <summary>Null when its event is unknown, which counts as ended.</summary>
    public static int? EndOf(BattlepassDefinition pass) => GameContext.EventsModel.GetEvent(pass.EventId)?.EndTime;

    private static ProductId IdOf(BattlepassDefinition pass) => new(ProductKind.Battlepass, pass.DefId);
}
