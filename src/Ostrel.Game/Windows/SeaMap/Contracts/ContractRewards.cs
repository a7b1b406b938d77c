namespace Ostrel.Game.Windows;

/// <summary>How the windows of contractors show and hand over what they pay.</summary>
public static class ContractRewards
{
    /// <summary>Cards that stand side by side in the width that a list has for them.</summary>
    private const int WideCards = 3, NarrowCards = 4;

    /// <summary>Of one contract, with the state for their number.</summary>
    public static void Show(IView view, ListControl list, IReadOnlyList<IReward> rewards)
    {
        if (rewards.Count is >= 1 and <= 3)
            view.CurrentState = rewards.Count switch { 1 => "ONE_REWARD", 2 => "TWO_REWARD", _ => "THREE_REWARD" };
        var isNarrow = rewards.Count > WideCards;
        list.RendererContext = isNarrow ? "NARROW" : "LIGHT_MODE";
        if (list.ItemsPerPage != (isNarrow ? NarrowCards : WideCards))
            list.RendererPositions = SideBySide(list.Width, isNarrow ? NarrowCards : WideCards);
        list.Show<ContractorSendShipReward>(rewards);
        ShowEarned<ContractorSendShipReward>(view, rewards);
    }

    private static List<Position> SideBySide(double width, int cards) =>
        [.. Enumerable.Range(0, cards).Select(card => new Position { PercentX = false, PercentY = false, X = Math.Floor(card * width / cards), Y = 0 })];

    /// <summary>The large cards that a window lays out above its button when the work is done, if it has them.</summary>
    public static void ShowEarned<TRow>(IView view, IReadOnlyList<IReward> rewards)
        where TRow : ContractorSendShipReward, new() =>
        view.Find<ListControl>("lstEarned")?.Show<TRow>(rewards);

    /// <summary>Windows have a place apart for experience.</summary>
    /// <returns>The goods and sailors.</returns>
    public static List<IReward> ShowXp(IView view, IReadOnlyList<IReward> rewards, Label xp)
    {
        var experience = rewards.LastOrDefault(static reward => reward.ObjectType == ObjectType.Xp);
        xp.Parent!.Visible = experience is not null;
        view.Fill(xp, Utils.FormatNumber(experience?.Amount ?? 0));
        return [.. rewards.Where(static reward => reward.ObjectType == ObjectType.Material || reward.ObjectType == ObjectType.Sailor)];
    }

    /// <summary>Null hides the controls, with the box in which they stand.</summary>
    public static void ShowOne(IReward? reward, Image icon, Label amount)
    {
        amount.Parent!.Visible = reward is not null;
        icon.Picture.ShowReward(reward?.ObjectType, reward?.DefId ?? 0);
        amount.Text = Utils.FormatNumber(reward?.Amount ?? 0);
    }

    /// <summary>Of the whole chain, on large cards. A new place shows itself only once it is won.</summary>
    public static void ShowFinal(ListControl list, ContractorModel contractor)
    {
        var (row, layout) = contractor.IsDestinationReward
            ? (typeof(ContractorSendShipDestinationReward), "mini_fleet/contractorFinalRewardDestinationRenderer")
            : (typeof(ContractorSendShipReward), "mini_fleet/contractorFinalRewardRenderer");
        if (list.ControlClass != row)
        {
            list.DataProvider = null;
            list.UpdateListNew(row, layout);
        }
        list.DataProvider = ListProvider.CreateFrom(contractor.GenerateRewards(isFinal: true));
    }

    /// <summary>The window closes: after the last contract with a flourish and the chest.</summary>
    public static void TakeLeave(ContractorErrand errand)
    {
        GameContext.SoundService.PlayFx(errand.Stage == Stage.Done ? FxKey.ContractorFinish : FxKey.UiClose);
        if (errand.TakeChest() is { } chest)
            GameContext.UI.Show(UIView.ChestRewardOpened, UILayerType.Popup, chest);
    }
}
