/*
 * Shows arrows on the tiles next to the ship. Update reads the state of the ship's animation and
 * the model, gives each arrow a cost and a tile or null, and passes changes of state on to the hop
 * animation; Render draws what Update has left. While the ship sails, only an arrow that points
 * along her course stays, fainter and without a price.
 */
using static Ostrel.Game.Scenes.TreasureHuntShipOrientation;

namespace Ostrel.Game.Scenes;

/// <summary>The arrows around the ship, each with the fuel that its step costs.</summary>
public sealed class TreasureHuntUILayer : TreasureHuntLayer
{
    private const double SailingAlpha = 0.5;

    /// <summary>From one digit of a price to the next.</summary>
    private const double DigitStep = 13;

    private readonly ShipAnimationController _shipAnimationController;
    private readonly ArrowAnimationController _animationController = new();
    private readonly GTexture?[] _numbers;

    /// <summary>In the order of their drawing.</summary>
    private readonly Arrow[] _arrows;
    private TreasureHuntAnimationState _prevState;

    public TreasureHuntUILayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles, ShipAnimationController animationController)
        : base(config, tiles)
    {
        _shipAnimationController = animationController;
        // A digit's picture must stand at the index of that digit, because DrawNumber looks it up
        // so.
        _numbers = [.. "0123456789".Select(digit => Picture($"EXP_{digit}"))];
        _arrows =
        [
            NewArrow(TopRight, "R1", new GPoint(5, -7.5), hopDelay: 0.2),
            NewArrow(TopLeft, "L1", new GPoint(-5, -7.5), hopDelay: 0.1),
            NewArrow(BottomRight, "R2", new GPoint(2.5, -5), hopDelay: 0.3),
            NewArrow(BottomLeft, "L2", new GPoint(-5, -5), hopDelay: 0),
        ];
    }

    public override void Update(double delta, TreasureHuntModel data)
    {
        // Only a change is passed on: telling the hops of Shake in every frame would start them
        // over each time and they would never get off the ground.
        if (_prevState != _shipAnimationController.CurrentState)
            _animationController.StateChanged(_prevState = _shipAnimationController.CurrentState);
        _animationController.Update(delta);
        var isSailing = _prevState == TreasureHuntAnimationState.Sailing;
        var course = TreasureHuntShipOrientationUtil.Points2Orientation(data.PrevShipPosition, data.LastShipPosition);
        foreach (var arrow in _arrows)
        {
            // During sailing the model already has the ship at her goal, so neighbours are counted
            // from the tile she left; otherwise the arrow would lie one tile too far ahead.
            var tile = (isSailing ? data.PrevShipPosition : data.LastShipPosition).Neighbour(arrow.Direction);
            arrow.Tile = (isSailing ? arrow.Direction == course : data.CanNavigateToTileAt(tile.X, tile.Y)) ? tile : null;
            // Also worked out for arrows without a tile; Render skips those before it reads the
            // cost.
            arrow.Cost = data.CalculateFuelCostFor(tile.X, tile.Y);
        }
    }

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        foreach (var arrow in _arrows)
        {
            if (arrow.Tile is not { } tile)
                continue;
            var (x, y) = PointOf(tile);
            if (_prevState == TreasureHuntAnimationState.Sailing)
            {
                context.Draw(arrow.Texture, x, y, DrawScale, DrawScale, alpha: SailingAlpha);
                continue;
            }
            // The hop is added to y before both draws, so the price rises with its arrow.
            y += _animationController.GetAnim(arrow.Direction).IsoY;
            context.Draw(arrow.Texture, x, y, DrawScale, DrawScale);
            DrawNumber(context, Math.Max(0, arrow.Cost), x + arrow.Plate.X, y + arrow.Plate.Y);
        }
    }

    /// <summary>
    /// Registers the direction with the hop animation as well, since Render's GetAnim would throw
    /// without it.
    /// </summary>
    private Arrow NewArrow(TreasureHuntShipOrientation direction, string name, GPoint plate, double hopDelay)
    {
        _animationController.AddAnim(direction, hopDelay);
        var suffix = string.IsNullOrEmpty(Config.ArrowsTexture) ? "" : "_" + Config.ArrowsTexture;
        return new Arrow(direction, Picture("EXP_Icon_Arrow_" + name + suffix), plate);
    }

    /// <summary>
    /// The number must not be negative, or its remainder would be no valid index; Render therefore
    /// passes at least 0.
    /// </summary>
    private void DrawNumber(GContext context, int number, double x, double y)
    {
        // Digits are drawn from the last to the first, so the start moves half a step right for
        // each digit after the first. For 125 it is x + 13, and 5, 2 and 1 land at +13, 0 and -13,
        // centred on x.
        for (var higher = number / 10; higher > 0; higher /= 10)
            x += DigitStep / 2;
        // The body runs before the test, so that a price of 0 still gets its one digit.
        do
        {
            context.Draw(_numbers[number % 10], x, y, DrawScale, DrawScale);
            x -= DigitStep;
        }
        while ((number /= 10) > 0);
    }

    /// <param name="Plate">Where the price stands, from the arrow's middle.</param>
    private sealed record Arrow(TreasureHuntShipOrientation Direction, GTexture? Texture, GPoint Plate)
    {
        /// <summary>Null while the arrow is not shown.</summary>
        public IsoPoint? Tile { get; set; }

        public int Cost { get; set; }
    }
}
