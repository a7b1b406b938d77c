/*
 * Keeps one view for each arrow direction and, when the state turns to Shake, starts a hop on each
 * of them. Update then moves the hops, and the arrow layer reads their height through GetAnim,
 * which throws for a direction that AddAnim has not been given.
 */
namespace Ostrel.Game.Scenes;

/// <summary>When the ship refuses a tap, the arrows hop one after the other to show where it would go.</summary>
public sealed class ArrowAnimationController
{
    private const double HopSeconds = 0.35;
    private const double HopHeight = 5;

    private readonly Dictionary<TreasureHuntShipOrientation, AnimationViewStruct> _views = [];
    private readonly List<FeedbackAnimation> _currentAnims = [];

    public void AddAnim(TreasureHuntShipOrientation key, double timeOffset) => _views[key] = new AnimationViewStruct { TimeOffset = timeOffset };

    public IAnimationView GetAnim(TreasureHuntShipOrientation key) => _views[key];

    public void StateChanged(TreasureHuntAnimationState toState)
    {
        if (toState != TreasureHuntAnimationState.Shake)
            return;
        // The new hops write to the same views, so the old ones are ended, which puts their height
        // back to 0, and dropped first.
        _currentAnims.ForEach(static hop => hop.Finish());
        _currentAnims.Clear();
        _currentAnims.AddRange(_views.Values.Select(static view => new FeedbackAnimation(view, HopSeconds, HopHeight)));
    }

    public void Update(double delta)
    {
        foreach (var hop in _currentAnims)
            hop.Update(delta);
    }
}
