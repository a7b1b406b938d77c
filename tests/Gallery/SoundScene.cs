/*
 * Builds a panel with one row for each effect and starts the ambient sound at volume 0, which a
 * tween raises to 1. A row opens its clip once and keeps it; each press makes a source of its own
 * on that clip and disposes of it when the clip's length has passed.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>The harbour's looping ambient fades in; each row plays an effect, as often and as many at once as it is pressed.</summary>
internal sealed class SoundScene : EngineScene
{
    private static readonly string[] Effects = ["levelup", "chestOpen", "shipWindArrival1", "coinsTake", "buildingPlaced"];

    protected override void Build()
    {
        var ambient = new GAudioSource("ambient") { Clip = Open("ambient/harbour"), Loop = true, Volume = 0 };
        ambient.Play();
        GTween.Create(ambient).Prop<GAudioSource>(static source => source.Volume, static (source, volume) => source.Volume = volume, 1, 3);
        Elements.AddChild(GalleryAssets.Panel("panel_dialog", 340, 60, 600, 600, 46));
        for (var i = 0; i < Effects.Length; i++)
            AddRow(Effects[i], 120 + i * 100);
        // Falls in the first row, which covers 400 to 880 across and 120 to 204 down, so one
        // effect plays at once.
        PressPointer(500, 160);
    }

    private static GAudioClip Open(string name) => GAudioClip.Open(GalleryAssets.PathOf($"sound/{name}.mp3"));

    private void AddRow(string name, double y)
    {
        var clip = Open("fx/" + name);
        var row = GalleryAssets.Panel("btn_primary", 400, y, 480, 84, 24);
        row.AddChild(GalleryAssets.Label(name, 30, 18, "Title_32"));
        row.AddChild(GalleryAssets.Label($"{clip.Length:0.00} s", 380, 26));
        row.OnMouseDown.Add(_ =>
        {
            // A shared source could not overlap with itself when the row is pressed again.
            var source = new GAudioSource(name) { Clip = clip };
            source.Play();
            row.Alpha = 0.5;
            GTween.Create(row).Delay(clip.Length).OnComplete(() =>
            {
                source.Dispose();
                row.Alpha = 1;
            });
        });
        Elements.AddChild(row);
    }
}
