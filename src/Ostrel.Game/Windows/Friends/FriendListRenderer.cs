using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>One harbour of the ranking, with the figure of the tab that is shown.</summary>
public sealed class FriendListRenderer : Row<FriendVO>
{
    private const int TopPlayersCount = 3;

    [Component] private IHaveText lblNumber = null!, lblName = null!, lblAmount = null!;
    [Component] private Image imgFriend = null!;
    [Component] private Button btnNeighbour = null!;
    [Component] private IBaseControl imgBlue = null!, imgOrange = null!, imgGoldBackground = null!;

    protected override void Begin(FriendVO friend)
    {
        if (ControlSignal is { } tabChanged)
            MapSignal(tabChanged, Redraw);
        imgFriend.Picture.ShowAvatar(GameContext.SessionData.GetAvatarURL(friend.GameFbId));
        MapButton(btnNeighbour, Visit);
    }

    protected override void Draw(FriendVO friend)
    {
        // A row that scrolls into view has missed the signal.
        var tab = (Context as FriendsList)?.Filter ?? FriendsList.XpFilter;
        var (isMe, isTop) = (friend.Id == FriendsList.Me, Index < TopPlayersCount);
        View.CurrentState = isMe ? "SELECTED" : "NOT_SELECTED";
        View.CurrentState = tab;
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

    /// <summary>Leads to the place at sea where the neighbour waits for goods. Without a wish he only says hello.</summary>
    private void Visit()
    {
        if (Item.Id == FriendsList.Me)
            TextHint.ShowAt(btnNeighbour, "NEIGHBOUR_ME", UILayerType.BuildingMenuHint);
        else if (GameContext.SocialContracts.GetContractors().Find(place => place.FriendId == Item.Id && LocationKind.IsPresent(place)) is { } wish)
            Signpost.Lead(wish);
        else
            TextHint.ShowAt(btnNeighbour, "NEIGHBOUR_HELLO", UILayerType.BuildingMenuHint, Item.FirstName);
    }
}
