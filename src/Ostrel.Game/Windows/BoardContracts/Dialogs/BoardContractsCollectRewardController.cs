/*
 * Hands a contract in and shows what it brings. Begin does all the work once: it names and
 * pictures the contractor, lists the rewards and then executes the send command. The OK button
 * therefore only closes the window.
 */
namespace Ostrel.Game.Windows;

/// <param name="HasActiveCycle">The contract's renown counts somewhere.</param>
public sealed record BoardContractDelivery(BoardContractData Contract, bool HasActiveCycle);

/// <summary>The thanks of whoever pinned the note up. The contract is handed in as they come on the screen.</summary>
public sealed class BoardContractsCollectRewardController : Window<BoardContractDelivery>
{
    /// <summary>The definitions give the portrait half its size.</summary>
    private const int PortraitScale = 2;

    [Component] private IHaveText lblTitle = null!, lblTextFirst = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private IHaveInteraction btnOk = null!;
    [Component] private Image imgContractor = null!;

    public BoardContractsCollectRewardController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BoardContractDelivery delivery)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        var (contract, portrait) = (delivery.Contract, delivery.Contract.ContractorPictureBig);
        lblTitle.Text = contract.ContractorLoc.Localized();
        lblTextFirst.Text = $"{contract.ContractorLoc}_THANKS".LocalizedAnew();
        (imgContractor.Width, imgContractor.Height) = (PortraitScale * (int)portrait.Width, PortraitScale * (int)portrait.Height);
        // Uses the new width, so the size has to be set first; the portrait moves left by all of
        // it.
        imgContractor.X -= imgContractor.Width;
        imgContractor.Picture.Show(Thumbnail.Contractor, portrait.Image);

        var rewards = contract.Rewards.ToList();
        // The points join the list only while a cycle is active, and they come first.
        if (delivery.HasActiveCycle)
            rewards.Insert(0, new BoardContractReward(new BoardContractResource(ObjectType.PrestigePoint, 0, contract.PrestigePoints)));
        // Counts the points as well: one reward and the points give "TWO". One item alone, or more
        // than three, gets the default layout.
        View.CurrentState = rewards.Count switch
        {
            2 => "TWO",
            3 => "THREE",
            _ => "default",
        };
        lstItems.Show<ItemsOfferReward>(rewards);
        MapButton(btnOk, Close);
        new BoardContractSendCommand(contract).Execute();
    }
}
