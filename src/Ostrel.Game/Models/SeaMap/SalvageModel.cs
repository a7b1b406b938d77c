using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A place that pays a chest.</summary>
public interface IWreckAndTreasureModel
{
    ChestRewardProvider ChestRewardProvider { get; }
}

/// <summary>A chest at sea: one ship with enough crew fetches it, and the place is gone.</summary>
public abstract class SalvageModel(MapLocationDefinition definition, string? cargoModelName, int maxX, int maxY, int maxZ)
    : MapLocationModel(definition, cargoModelName, maxX, maxY, maxZ), IWreckAndTreasureModel
{
    public ChestRewardProvider ChestRewardProvider { get; } = new();

    public abstract string VideoRewardPlacement { get; }

    /// <summary>The picture of its chest; empty when the data have none.</summary>
    public abstract string UiTexture { get; }

    /// <summary>Gives the chest its look and its contents.</summary>
    public void Fill(IReadOnlyList<IReward> rewards)
    {
        var look = LookFor(rewards.Count);
        ChestRewardProvider.SetSpine(look?.Spine, look?.UiState);
        ChestRewardProvider.SetRewards(rewards);
    }

    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("sailors", Sailors);
        json.WriteRewards("rewards", ChestRewardProvider.Rewards);
    }

    public override bool IsFinalProgressOnTheWay() => ProgressOnTheWay > 0;

    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(Sailors);

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) => HelpsTheCrew(ship, captain);

    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => HelpsTheCrew(ship, captain);

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        captain.Def.BonusType == CaptainNewDefinition.CrewBonus && LacksCrew(ship);

    public override void Dispose()
    {
        ChestRewardProvider.Dispose();
        base.Dispose();
    }

    protected override int ShareOf(BaseShipData voyage) => 1;

    protected abstract UIChestDefinition? LookFor(int rewardCount);
}
