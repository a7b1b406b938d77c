namespace Ostrel.Game.Models;

/// <summary>What has become of one pack for this player: new, on offer, ended or bought.</summary>
public abstract class BaseSpecialPackVO(BaseSpecialPackDefinition definition, int loginTime) : ISpecialPackVO
{
    /// <summary>A pack that was on offer at the login stays at least so many seconds.</summary>
    private const int MinDurationTime = 300;

    private const int Never = int.MaxValue;

    public BaseSpecialPackDefinition Definition => definition;

    public int DefId => definition.DefId;

    public string? NameLoc => definition.NameLoc;

    public int MaxLevel { get; protected set; } = definition.MaxLevel;

    /// <summary>When it came on offer; 0 while it has not.</summary>
    public int Activated { get; private set; }

    /// <summary>When it was bought; 0 while it is not.</summary>
    public int Purchased { get; private set; }

    public bool IsNotActivated => Activated == 0;

    public bool IsPurchased => Purchased != 0;

    public int RealEndTime =>
        !IsNotActivated && definition.Duration != 0 ? (IsPurchased ? Purchased : Activated + definition.Duration)
        : definition.EndTime != 0 ? definition.EndTime
        : Never;

    public int FlexedEndTime => RealEndTime < loginTime ? RealEndTime : Math.Max(RealEndTime, loginTime + MinDurationTime);

    /// <summary>Up to and including this second no other pack may follow.</summary>
    public int CooldownEnd => (int)Math.Min(Never, (long)RealEndTime + definition.Cooldown);

    public abstract string? Picture { get; }

    public abstract string? InappId { get; }

    public abstract IReadOnlyList<ProductPriceDefinition>? Prices { get; }

    public abstract int PlayerLevel { get; set; }

    public abstract RewardDefinition? RewardGems { get; }

    public abstract RewardDefinition? GetRewardShip();

    public int GetRewardGems(bool isPortal) => RewardGems is { } gems ? (int)Math.Ceiling(gems.Amount) + (isPortal ? gems.PortalBonus : 0) : 0;

    public bool TimeOk(int now) => definition.StartTime < now && now < FlexedEndTime;

    public void Activate(int now) => Activated = now;

    public void Purchase(int now) => Purchased = now;

    public override string ToString() => $"Special pack {DefId}";
}
