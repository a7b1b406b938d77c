/*
 * Plays one looping animation on three skeletons that start at different moments. Build winds each
 * guide forward and then joins the engine's update, which moves all of them by the same delta, so
 * their distances in time stay as they were set. Render only draws the current poses.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>The guide of the harbour at three moments of one movement; in the window all three go on.</summary>
internal sealed class SkeletonScene : EngineScene
{
    private const string Folder = "spine/Uncle_Ostrel_2_anim/";
    private readonly List<GSpine> _guides = [];

    protected override void Build()
    {
        var page = GalleryAssets.Texture(Folder + "guide_atlas.png");
        var atlas = File.ReadAllText(GalleryAssets.PathOf(Folder + "guide_atlas.txt"));
        var skeleton = File.ReadAllText(GalleryAssets.PathOf(Folder + "guide.json"));
        foreach (var time in (double[])[0, 0.6, 1.2])
        {
            var guide = new GSpine(atlas, page);
            guide.AddSkeleton("guide", skeleton);
            guide.SetActiveSkeleton("guide");
            guide.SetAnimation(0, "point", true);
            // Update counts in milliseconds, so 0.6 starts the second guide at 600.
            guide.Update(time * 1000);
            // The guide is not in the list yet, so Count is its own index.
            Elements.AddChild(GalleryAssets.Label($"+ {time:0.0} s", 200 + _guides.Count * 400, 20));
            _guides.Add(guide);
        }
        Engine.OnUpdate.Add(Update);
    }

    protected override void Render()
    {
        for (var i = 0; i < _guides.Count; i++)
            _guides[i].Render(Context, 240 + i * 400, 660, 1.4, 1.4, 1);
    }

    private void Update(double delta)
    {
        foreach (var guide in _guides)
            guide.Update(delta);
    }
}
