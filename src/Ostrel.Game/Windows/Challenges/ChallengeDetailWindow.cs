namespace Ostrel.Game.Windows;

/// <summary>The window of one challenge: what it is, how long it runs and what earns points. At its end it leads back to the list.</summary>
public abstract class ChallengeDetailWindow : Window<ChallengesDetailViewData>
{
    [Component] private IHaveText lblTitle = null!, lblCollectIn = null!;
    [Component] private Image imgBackground = null!;
    [Component] private ListControl lstActions = null!;
    [Component] private Button btnBack = null!;

    protected ChallengeDetailWindow() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>Null for a number that the model does not know: the window stays empty then.</summary>
    protected ChallengeData? Challenge => Data.Model.GetChallenge(Data.ChallengeIncrementedId);

    protected override void Begin(ChallengesDetailViewData data)
    {
        MapWayBack(btnBack, OnBtnBack);
        MapListener(data.Model, ChallengesModelEvent.Updated, Redraw);
    }

    protected sealed override void Draw(ChallengesDetailViewData data)
    {
        if (Challenge is not { } challenge)
            return;
        if (challenge.IsInPast(GameContext.SynchronizedTime.Timestamp))
        {
            OnBtnBack();
            return;
        }
        View.CurrentState = challenge.Actions.Count switch
        {
            >= 3 => "THREE_ACTIONS",
            2 => "TWO_ACTIONS",
            _ => "ONE_ACTION",
        };
        lblTitle.Text = ChallengeTexts.TitleOf(challenge);
        imgBackground.Picture.Show(Thumbnail.UI, challenge.BackgroundTexture);
        lstActions.Show<ChallengeActionRenderer>(challenge.Actions);
        Draw(challenge);
        CountdownOf(lblCollectIn).Start(challenge.EndTime, onOver: OnBtnBack);
    }

    protected abstract void Draw(ChallengeData challenge);

    private void OnBtnBack()
    {
        Close();
        new ChallengesOpenCommand(initialOpening: false).Execute();
    }
}
