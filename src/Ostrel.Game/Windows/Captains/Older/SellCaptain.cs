/*
 * Shows the captain's name and portrait, and on btnSell runs SellCaptainCommand for him. The
 * window then closes without looking at a result; an open Tavern refills itself when the model
 * reports CaptainSold.
 */
namespace Ostrel.Game.Windows;

/// <summary>Asks before a captain who has no ship is dismissed.</summary>
public sealed class SellCaptain : Window<CaptainModel>
{
    [Component] private Image imgCaptain = null!;
    [Component] private Label lblCaptainName = null!;
    [Component] private Button btnSell = null!;

    public SellCaptain() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(CaptainModel captain)
    {
        lblCaptainName.Text = captain.NameLoc.Localized();
        imgCaptain.Picture.Show(Thumbnail.Captain, captain.Texture);
        MapButton(btnSell, OnBtnSell);
    }

    private void OnBtnSell()
    {
        new SellCaptainCommand(Data).Execute();
        Close();
    }
}
