using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A treasure, as a rule behind an outpost. The crew that it asks for is settled when it is found.</summary>
public sealed class ShiptreasureModel(ShiptreasureDefinition definition, int sailors) : SalvageModel(definition, definition.CargoModel, 26, 23, 75)
{
    public override ShiptreasureDefinition Definition => (ShiptreasureDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Shiptreasure;

    public override int Sailors { get; } = sailors;

    /// <summary>0 when it belongs to none.</summary>
    public int OutpostId => Definition.OutpostId;

    public override string VideoRewardPlacement => Models.VideoRewardPlacement.TreasureReward;

    public override string UiTexture => OwnLook?.Texture ?? "";

    private UIChestDefinition? OwnLook => UIChestDefinition.GetChestByDefId(GameContext.Definitions, Definition.UiChestDefId);

    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteFlag("done", Done);
    }

    protected override void Serve(ShipModel ship, bool early) => GameContext.OutpostsModel.HideShiptreasures([UniqueId]);

    protected override UIChestDefinition? LookFor(int rewardCount) => OwnLook ?? UIChestDefinition.GetChestByDefId(GameContext.Definitions, 1);
}
