/*
 * Describes a bonus campaign with its time span and finds the one to show. GetCurrentOfferwall
 * picks among those not yet over, and NextChange tells when the picked one begins or ends.
 */
namespace Ostrel.Game.Definitions;

public sealed class OfferwallDefinition : Definition
{
    public string? Picture { get; private set; }

    public int StartTime { get; private set; }

    public int EndTime { get; private set; }

    public int Bonus { get; private set; }

    /// <summary>The campaign that ends first, whether it runs already or not.</summary>
    public static OfferwallDefinition? GetCurrentOfferwall(int now, DefinitionsDatabase definitions) =>
        definitions.GetAll<OfferwallDefinition>(ObjectType.Offerwall).Where(campaign => campaign.EndTime > now).MinBy(static campaign => campaign.EndTime);

    /// <summary>
    /// For a span of 100 to 200, 50 gives 100 and 150 gives 200. From 200 on the answer lies in the
    /// past, so ask only about a campaign that has not ended.
    /// </summary>
    public int NextChange(int now) => now < StartTime ? StartTime : EndTime;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Picture = data.Text("picture");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        Bonus = data.Int("bonus");
    }
}
