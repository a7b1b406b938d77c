using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <content>The buildings, ships and other things of the scenes, as spots for the pointer.</content>
public sealed partial class GamePlayer
{
    /// <summary>What the monkey taps on in the scene that is shown. Every scene adds what it has.</summary>
    public IEnumerable<Spot> Things => BaseScreen.CurrentScreen is CityScreen ? ThingsOfCity : [];

    private IEnumerable<Spot> ThingsOfCity => GameContext.BuildablesModel.Buildings.Concat<IInteractable>(GameContext.VesselsModel.Ships).Select(Thing);

    /// <summary>The middle of a building, a ship, a place or whatever else takes taps in the scene.</summary>
    public Spot Thing(IInteractable thing) => InScene(NameOf(thing), () =>
    {
        var bounds = thing.Bounds;
        return new GPoint(bounds.X + bounds.Width / 2, bounds.Y + bounds.Height / 2);
    });

    private static string NameOf(IInteractable thing) => thing switch
    {
        BuildingModel building => $"the {building.Definition.Name}",
        _ => $"a {thing.ObjectType}",
    };
}
