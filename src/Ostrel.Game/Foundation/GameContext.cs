using Devari2D;
using Ostrel.Game.Scenes;
using Ostrel.Game.UI;
using Ostrel.Game.Windows;

namespace Ostrel.Game.Foundation;

/// <summary>
/// Finds every service and model of the running game. An object goes into each slot whose type it has.
/// Who builds such a class adds four lines: slot, row, accessor, and its place in the order of the teardown.
/// </summary>
public static partial class GameContext
{
    private static readonly Logger Log = Logger.Of(typeof(GameContext));

    /// <summary>The rows of <see cref="ClassMap"/> that take an object of a type, since every login sets the same types.</summary>
    private static readonly Dictionary<Type, Func<Slots, object, bool>[]> RowsOfType = [];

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
        if (!RowsOfType.TryGetValue(value.GetType(), out var rows))
            RowsOfType[value.GetType()] = rows = [.. ClassMap.Where(put => put(slots, value))];
        foreach (var put in rows)
            put(slots, value);
        return rows.Length > 0;
    }
}
