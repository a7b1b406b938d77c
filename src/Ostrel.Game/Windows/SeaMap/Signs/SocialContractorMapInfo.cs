/*
 * Switches the sign between a friend's open wish and the wait for the next one. Setup only
 * listens; at each redraw UpdateView chooses the state, the name and the countdown, and
 * UpdatePictures later picks the image that fits.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows whose wish is open, or how long it is until the next one.</summary>
public sealed class SocialContractorMapInfo : MapLocationInfo<SocialContractorModel>
{
    [Component] private Image imgContractor = null!;

    /// <summary>
    /// Without contractors nothing is finished, even where progress 0 meets a goal of 0.
    /// </summary>
    protected override bool IsFinished => Place.TotalContractors > 0 && Place.Progress >= Place.GoalProgress && !Place.Done;

    protected override bool HidesFromSmallShips => View.CurrentState == Plain;

    protected override void Setup()
    {
        var contracts = GameContext.SocialContracts;
        MapListener(contracts, SocialContractsModelEvent.ContractorAdded, OnSocialContractorUpdated);
        MapListener(contracts, SocialContractsModelEvent.ContractorUpdated, OnSocialContractorUpdated);
        MapListener(contracts, SocialContractsModelEvent.ContractorConfirmed, OnSocialContractorUpdated);
        MapListener(contracts, SocialContractsModelEvent.ActivateTrigger, Redraw);
    }

    protected override void SetLblText() => LblText.Text = (Place.IsLocked ? "DST055" : Place.NameLoc).Localized();

    protected override void UpdateView()
    {
        if (Place.HasActiveContract(Now))
        {
            // Set before the rest of Draw, so that a finished wish or a badge can still replace
            // it.
            View.CurrentState = Plain;
            LblText.Text = Place.Firstname;
            HighlightName(!Place.IsRandomFriend);
            // The wish has no end of its own: 0 leaves only the end of the place's event, or no
            // countdown without one.
            CountToEnd(0);
            return;
        }
        View.CurrentState = "COUNTDOWN";
        SetLblText();
        HighlightName(false);
        // After a reward the server takes a moment to say when the next wish comes.
        CountToEnd(Place.NextContractTime);
    }

    protected override void UpdatePictures()
    {
        // The badge may have replaced the plain state by now, so both show the friend's portrait;
        // other states show the icon.
        if (View.CurrentState is not (Plain or UpdateNotificationOnMapInfo.State))
            imgContractor.Picture.ShowIcon("hands-icon");
        else
            imgContractor.Picture.ShowAvatar(Place.AvatarUrl);
    }

    private void OnSocialContractorUpdated(SocialContractsModelEvent changed)
    {
        if (changed.Contractors.Any(contractor => contractor.ObjectId == Place.ObjectId))
            Update();
    }
}
