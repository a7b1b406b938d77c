namespace Ostrel.Game.Windows;

/// <summary>Sends the player to the page of the support, whose address is its data: two accounts could not be joined.</summary>
public sealed class SupportDialog : Window<string>
{
    [Component] private Button btnOk = null!;

    public SupportDialog() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>The server may have named no address.</summary>
    protected override object DefaultData => "";

    protected override void Begin(string freshDeskURL)
    {
        PlayFx(FxKey.UiOpen);
        btnOk.Visible = freshDeskURL.Length > 0;
        MapButton(btnOk, OnBtnOk);
    }

    private void OnBtnOk()
    {
        PlayFx(FxKey.UiClose);
        Utils.OpenURL(Data);
        Close();
    }
}
