using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class SubscriptionModel : ContextEventDispatcher
{
    public double CptSeed { get; set; }

    public int CptSoldOutDefId { get; set; }

    public IReadOnlyList<int>? GetCaptainDefIds(int now) => null;
}
