/*
 * Plays several skeletal animations side by side, each from its own starting moment. Build makes
 * one GSpine for each entry of Pictures, in the same order, and Render pairs the two lists by
 * index, so neither may be reordered or filtered alone. Update then advances them together.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>The small skeletal pictures: the pointing hand, the glow behind a reward, a chest that opens.</summary>
internal sealed class MovingPicturesScene : EngineScene
{
    private static readonly (string Name, string Animation, double Time, double X, double Y)[] Pictures =
    [
        ("hand", "a_hand_left", 0.3, 160, 120),
        ("hand", "a_hand_right", 0.1, 520, 120),
        ("S_material_glow", "material_glow", 1, 900, 240),
        ("opening_2", "open", 0.1, 200, 640),
        ("opening_2", "open", 0.7, 600, 640),
        ("opening_2", "loop", 1, 1000, 640),
    ];

    private readonly List<GSpine> _spines = [];

    protected override void Build()
    {
        foreach (var (name, animation, time, _, _) in Pictures)
        {
            var path = $"spine/{name}/{name}";
            var spine = new GSpine(File.ReadAllText(GalleryAssets.PathOf(path + ".txt")), GalleryAssets.Texture(path + ".png"));
            spine.AddSkeleton(name, File.ReadAllText(GalleryAssets.PathOf(path + ".json")));
            spine.SetActiveSkeleton(name);
            spine.SetAnimation(0, animation, true);
            // The table counts in seconds and Update in milliseconds, so 0.3 becomes 300. This
            // head start lets the same "open" animation appear at two stages, 0.1 and 0.7.
            spine.Update(time * 1000);
            _spines.Add(spine);
        }
        Engine.OnUpdate.Add(Update);
    }

    protected override void Render()
    {
        for (var i = 0; i < Pictures.Length; i++)
            _spines[i].Render(Context, Pictures[i].X, Pictures[i].Y, 2, 2, 1);
    }

    private void Update(double delta)
    {
        foreach (var spine in _spines)
            spine.Update(delta);
    }
}
