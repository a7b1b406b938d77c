namespace Ostrel.Game.Windows;

/// <summary>What the card of a recruitment slot promises.</summary>
public sealed class SlotContents(IView view) : ViewPart(view)
{
    [Component] private BoundsImage imgGacha = null!;
    [Component] private Image imgOffer1 = null!, imgOffer2 = null!;
    [Component] private Label lblName = null!, lblOffer1 = null!, lblOffer2 = null!, lblShardAmount = null!, lblXpValue = null!;

    public static void ShowPicture(Picture picture, CaptainGachaSlot slot, bool isOpen)
    {
        if (slot.IsChest)
            picture.ShowChest(slot.Def.UiTexture, isOpen);
        else
            picture.Show(Thumbnail.UI, slot.Def.UiTexture);
    }

    /// <summary>The captain whose pieces it sells, or what the tavern calls it.</summary>
    public static string NameOf(CaptainGachaSlot slot) =>
        ((slot is { IsShard: true, Shards: [.., var shard] } ? GameContext.CaptainsNewModel.GetCaptain(shard.CaptainDefId)?.NameLoc : null) ?? slot.Def.NameLoc).Localized();

    /// <summary>What the card of a slot with one captain's shards tells; null for other slots.</summary>
    public static TavernGachaUIData? LineOf(CaptainGachaSlot slot) =>
        slot.IsShard && TavernGachaUIData.GetData(slot) is [var first, .. var rest] ? rest.FirstOrDefault(first) : null;

    /// <summary>Answers the id of the captain whose shards are shown; 0 for none.</summary>
    /// <param name="taken">The line that the player has just got, while the slot may already hold the next one.</param>
    public int Show(CaptainGachaSlot slot, TavernGachaUIData? taken)
    {
        lblName.Text = slot.Def.NameLoc.Localized();
        if ((taken ?? LineOf(slot)) is { } line)
        {
            ShowLine(line);
            return line.CaptainDefId;
        }
        ShowPicture(imgGacha.Picture, slot, isOpen: false);
        View.CurrentState = slot.IsTokenOffer ? "TOKEN_OFFER" : "CHEST_OFFER";
        View.Fill(lblShardAmount, slot.Def.LeastShards ?? 0);
        var rewards = slot.GetRewards(GameContext.PlayerModel.Level);
        ShowReward(rewards.ElementAtOrDefault(0), imgOffer1, lblOffer1);
        ShowReward(rewards.ElementAtOrDefault(1), imgOffer2, lblOffer2);
        return 0;
    }

    private void ShowLine(TavernGachaUIData line)
    {
        if (line.Type == TavernGachaUIData.Xp)
        {
            View.CurrentState = "CAPTAIN_XP";
            imgGacha.Picture.ShowMaterial(CaptainActions.XpMaterial);
            View.Fill(lblXpValue, line.Amount);
            return;
        }
        var (card, captain) = (new CaptainCard(View), GameContext.CaptainsNewModel.GetCaptain(line.CaptainDefId)!);
        View.CurrentState = "SHARD";
        card.Show(captain);
        card.ShowShards(captain);
        View.Fill(lblShardAmount, line.ShardAmount);
    }

    private void ShowReward(RewardDefinition? reward, Image icon, Label amount)
    {
        icon.Visible = amount.Visible = reward is not null;
        if (reward is not null)
            TokenOfferRenderer.Show(View, reward, icon, amount);
    }
}
