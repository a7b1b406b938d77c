using System.Reflection;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Game;

/// <summary>
/// Finds every service and model of the running game. An object goes into each slot whose type it has.
/// Who builds such a class adds three lines: slot, accessor, and its place in the order of the teardown.
/// </summary>
public static partial class GameContext
{
    private static readonly Logger Log = Logger.Of(typeof(GameContext));

    /// <summary>Every login sets the same types.</summary>
    private static readonly Dictionary<Type, FieldInfo[]> SlotsOfType = [];

    private static Slots? _slots;

    public static bool Exists => _slots is not null;

    /// <summary>The steps of the start are still running.</summary>
    public static bool IsStarting { get; set; }

    public static void SetValue(object? value)
    {
        var slots = _slots ??= new Slots();
        var found = value is not null && Put(slots, value);
        if (value is ISavedModel saved)
        {
            slots.SavedModels.Remove(saved.GetType());
            slots.SavedModels.Add(saved.GetType(), saved);
        }
        else if (!found)
        {
            Log.Verbose(LogLevel.Fatal, "Mapping for {0} not declared!", tags: [LogTag.AppInit], parameters: [value]);
        }
    }

    /// <summary>Makes the control that answers the player in this scene. It registers itself in <see cref="Control"/>.</summary>
    public static void StartControl(BaseScreen screen) => _ = screen switch
    {
        CityScreen city => new CityScreenUIControl(city),
        MapScreen map => new MapScreenUIControl(map),
        ITreasureHuntScreen lagoon => new TreasureHuntScreenUIControl(lagoon),
        _ => (BaseScreenControl?)null,
    };

    private static bool Put(Slots slots, object value)
    {
        if (!SlotsOfType.TryGetValue(value.GetType(), out var fitting))
            SlotsOfType[value.GetType()] = fitting = Array.FindAll(ClassMap, slot => slot.FieldType.IsInstanceOfType(value));
        foreach (var slot in fitting)
            slot.SetValue(slots, value);
        return fitting.Length > 0;
    }
}
