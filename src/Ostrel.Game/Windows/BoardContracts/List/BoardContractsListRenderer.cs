/*
 * Draws one contract as a note on the board. Begin maps a press to the board's Choose, and Draw
 * sets state, switches, countdowns and pictures from the contract. The contract is only read here;
 * a choice shows once the list is drawn again.
 */
namespace Ostrel.Game.Windows;

/// <summary>One note: who wants what, and for how much renown.</summary>
public sealed class BoardContractsListRenderer : Row<BoardContractData>
{
    [Component] private IHaveText lblPrestigeStarAmount = null!, lblRequirementsProgress = null!, lblCountdown = null!, lblCountdownNextJob = null!;
    [Component] private Image imgContractor = null!, imgMaterial_1 = null!, imgMaterial_2 = null!, imgMaterial_3 = null!;
    [Component] private IHaveInteraction btnOpen = null!;
    [Component] private Label? lblDifficulty;

    /// <summary>
    /// Context is the board that the list's controller sets as RendererContext; without it a press
    /// fails.
    /// </summary>
    protected override void Begin(BoardContractData contract) => MapButton(btnOpen, () => ((IBoardContractsDelegate)Context!).Choose(contract));

    protected override void Draw(BoardContractData contract)
    {
        View.CurrentState = contract.Type switch
        {
            BoardContractType.TimeLimited => "SPECIAL",
            BoardContractType.VideoReward => "WATCH_AD",
            BoardContractType.Cooldown => "NEXT_JOB",
            _ => "default",
        };
        View.SetSwitch("NEW", contract.IsNew);
        View.SetSwitch("COMPLETED", contract.GetIsCompleted());
        View.SetSwitch("SELECTED", contract.IsSelected);

        var wanted = contract.Requirements;
        lblPrestigeStarAmount.Text = Utils.FormatNumber(contract.PrestigePoints);
        lblRequirementsProgress.Text = $"{contract.GetCompletedRequirementsCount()}/{wanted.Count}";
        CountdownOf(lblCountdown).Start(contract.EndTime);
        // Only an empty slot has a wait to show; the other types start this countdown with 0.
        CountdownOf(lblCountdownNextJob).Start(contract.Type == BoardContractType.Cooldown ? contract.GetCooldownEndTime() : 0);
        imgContractor.Picture.Show(Thumbnail.BoardContractor, contract.ContractorPicture);
        // The first image has the last material.
        Image[] images = [imgMaterial_1, imgMaterial_2, imgMaterial_3];
        for (var i = 0; i < images.Length; i++)
        {
            // Filled from the end: with two materials the first image shows index 1, the second
            // index 0, and the third is hidden. Of more than three, only the last three are shown.
            images[i].Visible = i < wanted.Count;
            if (i < wanted.Count)
                images[i].Picture.ShowMaterial(wanted[^(i + 1)].DefId);
        }
        if (GameContext.SessionData.IsTester && lblDifficulty is not null)
            (lblDifficulty.Visible, lblDifficulty.Text) = (true, UIText.Of(contract.Difficulty));
    }
}
