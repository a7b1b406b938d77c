using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A wreck that the server has made. It lies on one of the spots that all wrecks share.</summary>
public sealed class ShipwreckModel(int objectId, ShipwreckDefinition definition) : SalvageModel(definition, "shipwreckCrate", 20, 20, 56)
{
    public const int NoSpot = -1;

    /// <summary>The server names no spot for a new wreck: the map finds one.</summary>
    internal const string SpotKey = "spot";

    private int _sailors;

    public override ShipwreckDefinition Definition => (ShipwreckDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Shipwreck;

    public override int ObjectId { get; } = objectId;

    public override int UniqueId => ObjectId;

    public override int Sailors => _sailors;

    public override bool Speedupable => true;

    public override string VideoRewardPlacement => Models.VideoRewardPlacement.WreckReward;

    public override string UiTexture => LookFor(ChestRewardProvider.Rewards?.Count ?? 1)?.Texture ?? "";

    public int SpotIdx
    {
        get;
        set
        {
            field = value;
            if (IsSpotValid)
                UpdatePosition(Definition.GetMapX(value), Definition.GetMapY(value));
        }
    }

    /// <summary>A wreck without a spot waits unseen until another has been looted.</summary>
    public bool IsSpotValid => SpotIdx != NoSpot;

    public void SetSailors(int value) => _sailors = value;

    public override MapLocationPath? GetPath() => IsSpotValid ? Definition.GetPath(SpotIdx) : null;

    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("inst_id", ObjectId);
        json.WriteFlag("status", Done);
        json.WriteNumber(SpotKey, SpotIdx);
    }

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) =>
        OlderCaptainsServe && base.ChargeCaptain(ship, captain, shipData);

    protected override void Serve(ShipModel ship, bool early)
    {
        Done = true;
        GameContext.MapModel.HideLocations([UniqueId], ObjectType);
    }

    protected override UIChestDefinition? LookFor(int rewardCount) => UIChestDefinition.GetChestByRewardCount(GameContext.Definitions, rewardCount);
}
