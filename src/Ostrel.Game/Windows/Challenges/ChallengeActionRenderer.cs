namespace Ostrel.Game.Windows;

/// <summary>Something that earns points, in the words and pictures of the quests.</summary>
public sealed class ChallengeActionRenderer : Row<ChallengeActionData>, IQuestTaskRenderer
{
    [Component] private IHaveText lblPoints = null!, lblAction = null!, lblActionExt = null!;
    [Component] private Image imgBack = null!, imgFront = null!;

    public Image ImgBackRef => imgBack;

    public Image ImgFrontRef => imgFront;

    public void SetText(string mainPart, string? extPart) => (lblAction.Text, lblActionExt.Text) = (mainPart, extPart ?? "");

    public void SetState(string name) => View.CurrentState = name;

    protected override void Draw(ChallengeActionData action)
    {
        View.ChangeStateToDefault();
        // The points are for doing it once; a quest's words would take them for the amount that is asked.
        new QuestsWindowLocalizationTool(this).Update(action with { RequiredProgress = 1 });
        new QuestsWindowImageTool(this).Update(action);
        lblPoints.Text = Utils.FormatNumber(action.RequiredProgress);
    }
}
