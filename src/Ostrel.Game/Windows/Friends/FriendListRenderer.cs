using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>One harbour of the ranking, with the figure of the tab that is shown. Only one that waits for goods is a button.</summary>
public sealed class FriendListRenderer : Row<FriendVO>
{
    private const int TopPlayersCount = 3;

    [Component] private IHaveText lblNumber = null!, lblName = null!, lblAmount = null!;
    [Component] private Image imgFriend = null!;
    [Component] private Button btnHelp = null!;
    [Component] private IBaseControl imgBlue = null!, imgOrange = null!, imgGoldBackground = null!;

    /// <summary>The place at sea where the neighbour waits for goods that are not under way yet.</summary>
    private SocialContractorModel? Wish => GameContext.SocialContracts.GetContractors().Find(place =>
        place.FriendId == Item.Id && place.HasActiveContract(GameContext.SynchronizedTime.Timestamp) && !place.IsFinalProgressOnTheWay() && LocationKind.IsPresent(place));

    protected override void Begin(FriendVO friend)
    {
        if (ControlSignal is { } tabChanged)
            MapSignal(tabChanged, Redraw);
        imgFriend.Picture.ShowAvatar(GameContext.SessionData.GetAvatarURL(friend.GameFbId));
        MapButton(btnHelp, Help);
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.ContractorAdded, Redraw);
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.ContractorConfirmed, Redraw);
        MapListener(GameContext.SocialContracts, SocialContractsModelEvent.ActivateTrigger, Redraw);
    }

    protected override void Draw(FriendVO friend)
    {
        // A row that scrolls into view has missed the signal.
        var tab = (Context as FriendsList)?.Filter ?? FriendsList.XpFilter;
        var (isMe, isTop) = (friend.Id == FriendsList.Me, Index < TopPlayersCount);
        View.CurrentState = isMe ? "SELECTED" : "NOT_SELECTED";
        View.CurrentState = tab;
        View.CurrentState = Wish is null ? "CONTENT" : "ASKS";
        lblNumber.Text = UIText.Of(Index + 1);
        lblName.Text = friend.FirstName;
        View.Fill(lblAmount, Utils.FormatNumber(tab switch
        {
            FriendsList.ShipsFilter => friend.ShipSlotUsed,
            FriendsList.CoinsFilter => friend.Coins,
            FriendsList.GlobalContractFilter => friend.GlobalContracts,
            _ => friend.Level,
        }));
        imgGoldBackground.Visible = isTop;
        imgOrange.Visible = isTop && !isMe;
        imgBlue.Visible = isMe;
    }

    /// <summary>The list has done its work, and would lie behind the neighbour's window.</summary>
    private void Help()
    {
        if (Wish is not { } wish)
            return;
        (Context as FriendsList)?.Close();
        Signpost.Lead(wish);
    }
}
