/*
 * Draws one dismissed captain from his JSON entry: the portrait by its texture, the bonus by type,
 * object id and amount.
 */
namespace Ostrel.Game.Windows;

public sealed class CaptainMigrationRenderer : Row<JsonView>
{
    [Component] private Image imgCaptain = null!;

    protected override void Draw(JsonView captain)
    {
        imgCaptain.Picture.Show(Thumbnail.Captain, captain.Text("texture"));
        new CaptainBonusView(View).Show(captain.Text("bonus_type"), captain.Int("bonus_object_id"), captain.Int("bonus_amount"));
    }
}
