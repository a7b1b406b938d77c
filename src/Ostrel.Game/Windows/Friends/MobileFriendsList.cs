/*
 * Varies the friends panel in two places: with no friends and a login that can still be linked it
 * shows an offer to connect instead of the ranking, and its height follows the rows up to the edge
 * of the stage.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>The same panel, ending with its last row. A player without anybody to compare with is offered the social network.</summary>
public sealed class MobileFriendsList : FriendsList
{
    [Component] private Button btnFacebook = null!;

    private static bool CanConnect => !AppConfig.IsAmazon() && !AppConfig.IsDesktop() && !VelmoraAIR.Login.IsLinked(LoginPlatform.Facebook);

    public override void Start()
    {
        base.Start();
        MapButton(btnFacebook, static () => AccountLinking.Facebook(static result => AccountLinking.Follow(result), OnConnectFBError));
    }

    protected override void OnFriendsLoaded()
    {
        if (GameContext.FriendsModel.Friends.Count == 0 && CanConnect)
            View.CurrentState = "CONNECT";
        else
            base.OnFriendsLoaded();
    }

    /// <summary>
    /// The rows' full height, but no more than the stage has below the list's top: with 500 left
    /// and rows of 60, 3 entries give 180 and 20 give 500.
    /// </summary>
    protected override void ResizeData(int entries) =>
        SetListHeight(Math.Min(GameContext.UIFramework.StageArea.Height - List.LocalToGlobal(default(GPoint)).Y, RowHeight * entries));

    private static void OnConnectFBError(GameError error)
    {
        // A player who cancels the login himself gets no error screen.
        if (error.Id != ErrorCode.UserCancelledAction)
            OuterUI.ShowErrorScreen(null, error.Message);
    }
}
