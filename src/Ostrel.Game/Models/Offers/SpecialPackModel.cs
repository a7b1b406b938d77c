namespace Ostrel.Game.Models;

/// <summary>
/// The packs of the older kind, chosen by what the player has paid so far. The game has no such packs, so nobody calls
/// <see cref="Init"/>: it offers none, and the store finds none behind their product ids.
/// </summary>
public sealed class SpecialPackModel : BaseSpecialPackModel<SpecialPackVO>
{
    private double _paymentAvg;
    private double _paymentMax;
    private double _paymentTwm;

    public void Init(JsonView login)
    {
        (_paymentAvg, _paymentMax, _paymentTwm) = (Player.PaymentAvg, Player.PaymentMax, Player.PaymentTwm);
        Player.AddEventListener(PlayerModelEvent.LoginCountChanged, OnLoginCountChanged);
        Queue.AddRange(GameContext.Definitions.GetAll<SpecialPackDefinition>(ObjectType.SpecialPack)
            .Where(static definition => definition.ActiveOnCurrentPlatform)
            .OrderBy(Rank)
            .Select(static definition => new SpecialPackVO(definition, Now)));
        foreach (var row in login.Object("pack")?.Array("item") ?? [])
        {
            if (GetVO(row.Int("def_id")) is { } pack)
                Restore(pack, row.Int("created"), row.Int("purchased"));
        }

        Begin();
    }

    public override void Dispose()
    {
        Player.RemoveEventListener(PlayerModelEvent.LoginCountChanged, OnLoginCountChanged);
        base.Dispose();
    }

    protected override bool IsMeantForPlayer(SpecialPackVO pack)
    {
        var terms = pack.Definition;
        return (terms.BigPackCount == SpecialPackVO.Any || Player.BigPacksBoughtIn2Months >= terms.BigPackCount)
            && (terms.LoginCount == 0 || Player.LoginCount <= terms.LoginCount)
            && (terms.PaymentTwm == 0 ? pack.PaymentOk(_paymentMax, _paymentAvg) : _paymentTwm != 0 && terms.PaymentTwm >= _paymentTwm)
            && (terms.Transactions == SpecialPackVO.Any || Player.PaymentTwmCount >= terms.Transactions);
    }

    protected override void ReportActivation(SpecialPackVO pack) => GameContext.CommunicationStack.AddTask(new ActivatePackTask(pack.DefId));

    /// <summary>The latest campaign first, and within it the pack that fits the fewest players.</summary>
    private static (int, int, int, double, double, int, int) Rank(SpecialPackDefinition pack) => (
        -pack.StartTime,
        -pack.BigPackCount,
        pack.LoginCount == 0 ? int.MaxValue : pack.LoginCount,
        pack.PaymentTwm == 0 ? double.MaxValue : pack.PaymentTwm,
        pack.PaymentMax,
        -pack.Transactions,
        pack.DefId);

    private void OnLoginCountChanged(PlayerModelEvent changed)
    {
        Log.Info("Login count changed.");
        UpdateSpecialPack();
    }
}
