namespace Ostrel.Game.Windows;

/// <summary>Whose shards a line of an opened chest stands for, and what they have turned into.</summary>
public sealed class ShardChestTooltip : Window<ShardChestLine>
{
    [Component] private BoundsImage imgCaptainXp = null!;
    [Component] private Label lblCaptainXp = null!, lblShardAmount = null!;

    public ShardChestTooltip() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(ShardChestLine item)
    {
        View.CurrentState = item.IsShard ? "SHARD" : "CAPTAIN_XP";
        new CaptainCard(View).Show(item.Captain);
        imgCaptainXp.Picture.ShowMaterial(CaptainActions.XpMaterial);
        View.Fill(lblCaptainXp, item.Line.Amount);
        View.Fill(lblShardAmount, item.Line.ShardAmount);
    }
}
