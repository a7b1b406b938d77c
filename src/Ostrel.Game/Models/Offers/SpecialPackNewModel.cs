using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The pack that is on offer to the player.</summary>
public sealed class SpecialPackNewModel : ContextEventDispatcher
{
    private readonly HashSet<int> _shownPacks = [];

    public SpecialPackNewDefinition? Current { get; private set; }

    public int EndTime { get; private set; }

    public bool Active => Current is not null;

    public bool WasShown(int defId) => _shownPacks.Contains(defId);

    public void MarkShown(int defId) => _shownPacks.Add(defId);
}

public sealed class SpecialPackEvent(EventType<SpecialPackEvent> type) : ContextEvent(type.Name)
{
    /// <summary>Another pack is on offer, or none.</summary>
    public static readonly EventType<SpecialPackEvent> Update = new("SpecialPackEvent.UPDATE");
    public static readonly EventType<SpecialPackEvent> ShowPack = new("SpecialPackEvent.SHOW_PACK");
}
