namespace Ostrel.Game.Windows;

/// <summary>What tokens, shards, experience and the bonuses are good for.</summary>
public sealed class TavernNewInfo : BaseViewController
{
    [Component] private BoundsImage imgRecruitToken = null!, imgCaptainXP = null!;

    public TavernNewInfo() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    public override void Start()
    {
        base.Start();
        imgCaptainXP.Picture.ShowMaterial(CaptainActions.XpMaterial);
        imgRecruitToken.Picture.ShowMaterial(CaptainActions.TokenMaterial);
    }
}
