namespace Ostrel.Game.Windows;

/// <summary>The card of something that a chest may hold. The list's context is the level that the chest was packed for.</summary>
public class ItemsOfferRenderer : Row<IReward>
{
    [Component] private Button? btnInfo;

    protected override void Begin(IReward reward)
    {
        if (btnInfo is not null)
            MapSignal(btnInfo.OnTriggered, OnBtnInfo);
    }

    protected override void Draw(IReward reward) => new PossibleRewardView(View).Show(reward, Context as int? ?? 0, inPanel: false);

    private void OnBtnInfo() => Tell(Item);
}

public sealed class ItemsOfferMobileRenderer : ItemsOfferRenderer;

public sealed class ItemsOfferSpoilerReward : ItemsOfferRenderer;
