namespace Ostrel.Game.Commands;

/// <summary>Hires a captain in the older tavern. For goods each can be had once, for gems again and again.</summary>
public sealed class BuyCaptainCommand(CaptainDefinition definition, int priceId, int priceAmount) : GuardedCommand
{
    public override bool IsAllowed => CaptainOfferRules.IsOnOffer(definition) && Materials.GetAmount(priceId) >= priceAmount;

    protected override void Act()
    {
        var captains = GameContext.CaptainsModel;
        var forGems = priceId == Material.Gem;
        Tasks.AddTask(new BuyCaptainTask { DefId = definition.DefId, PriceDefId = priceId, PaymentType = PaymentType.Of(forGems) });
        if (!forGems && definition.EventId == 0)
            captains.CptSoldOutRotatedDefIds.Add(definition.DefId);
        captains.HireFromTavern(definition, SourceType.Shop);
        Materials.AddMaterialPlayer(priceId, -priceAmount);
    }
}
