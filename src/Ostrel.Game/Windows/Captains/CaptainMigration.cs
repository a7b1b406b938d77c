namespace Ostrel.Game.Windows;

/// <summary>The captains of the older tavern have been dismissed; the player gets experience for them, whether he reads this or not.</summary>
public sealed class CaptainMigration : Window<JsonView>
{
    [Component] private Label lblXp = null!;
    [Component] private ListControl lstCaptains = null!;
    [Component] private Button btnOk = null!, btnMore = null!;

    protected override void Begin(JsonView notice)
    {
        var xp = notice.Number("xp");
        lblXp.Text = Utils.FormatNumber(xp);
        lstCaptains.Show<CaptainMigrationRenderer>((notice.Object("captains")?.Array("items") ?? []).Cast<object>());
        MapButton(btnOk, Close);
        MapButton(btnMore, OnBtnMore);
        new CaptainMigrationCommand(xp).Execute();
    }

    private void OnBtnMore()
    {
        GameContext.AppService.OpenNews(Data.Int("news_id"));
        Close();
    }
}
