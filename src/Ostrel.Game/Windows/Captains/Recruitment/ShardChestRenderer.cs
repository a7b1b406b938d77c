namespace Ostrel.Game.Windows;

/// <summary>A line of an opened chest, with the shards that its captain has through it. They are worked out before the chest is booked.</summary>
public sealed record ShardChestLine(TavernGachaUIData Line, CaptainNewModel Captain, int Shards)
{
    public bool IsShard => Line.Type == TavernGachaUIData.Shard;

    public static ShardChestLine Of(TavernGachaUIData line)
    {
        var captain = GameContext.CaptainsNewModel.GetCaptain(line.CaptainDefId)!;
        return new ShardChestLine(line, captain, captain.HasNextTier ? captain.Shards + line.EarlierShards + line.TotalShardAmount : captain.ShardGoal);
    }
}

/// <summary>Shards of one captain, or the experience that they have turned into.</summary>
public sealed class ShardChestRenderer : Row<ShardChestLine>
{
    [Component] private BoundsImage imgGacha = null!;
    [Component] private Label lblShardAmount = null!, lblBonus = null!;
    [Component] private Button btnInfo = null!;

    protected override void Begin(ShardChestLine item) => MapButton(btnInfo, () => GameContext.UI.Show(UIView.ShardChestTooltip, UILayerType.Popup, item));

    protected override void Draw(ShardChestLine item)
    {
        var card = new CaptainCard(View);
        View.CurrentState = item.IsShard ? "SHARD" : "CAPTAIN_XP";
        card.Show(item.Captain);
        card.ShowShards(item.Shards, item.Captain.ShardGoal);
        View.Fill(lblShardAmount, item.Line.ShardAmount);
        new ShopMarks(View).ShowId(UIText.Of(item.Captain.DefId));
        if (item.IsShard)
            return;
        View.CurrentState = "ONE_BONUS";
        imgGacha.Picture.ShowMaterial(CaptainActions.XpMaterial);
        View.Fill(lblBonus, item.Line.Amount);
    }
}
