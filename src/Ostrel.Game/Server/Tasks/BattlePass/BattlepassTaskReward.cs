/*
 * One entry of the rewards list in ClaimBattlepassRewardsTask; its key bonusAmount is camel case,
 * unlike its neighbours.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed record BattlepassTaskReward(
    [property: JsonPropertyName("object_type")] string ObjectType,
    [property: JsonPropertyName("bonusAmount")] int BonusAmount,
    [property: JsonPropertyName("amount")] double Amount,
    [property: JsonPropertyName("def_id")] int DefId);
