/*
 * Fills one row with a language's name and flag, and on a press sends the row's data through
 * ControlSignal, which LanguageChoice.Offer has given to the list.
 */
namespace Ostrel.Game.PreGame;

/// <summary>One language of the list.</summary>
internal sealed class LoginLanguageRenderer : BaseListController
{
    [Component]
    private IHaveText lblLanguage = null!;

    [Component]
    private IHaveSkin imgLanguage = null!;

    [Component]
    private Button btnLanguage = null!;

    public override void Create()
    {
        base.Create();
        MapButton(btnLanguage, OnSelected);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        // The context is the factory that Offer set as RendererContext. Without it, or with other
        // data, text and picture stay unchanged.
        if (data is not GameLanguage language || Context is not UIFactory factory)
            return;
        lblLanguage.Text = GameContext.Localization.GetValue(language.NameCode);
        imgLanguage.Skin = factory.GetTexture(GameLanguages.GetFlag(language.Code)) ?? factory.Framework.QuadFrom(0xFFFFFF);
    }

    private void OnSelected() => ControlSignal?.Dispatch(Data);
}
