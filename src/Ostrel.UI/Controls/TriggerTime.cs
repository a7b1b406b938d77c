namespace Ostrel.UI;

/// <summary>One step of a held button: how long it waits, and whether it goes on at that pace.</summary>
public sealed class TriggerTime : IHaveUIProperties
{
    public static readonly UIClass Class = new(
        "TriggerTime",
        null,
        UIProperty.Int<TriggerTime>("ms", t => t.Ms, (t, v) => t.Ms = v),
        UIProperty.Bool<TriggerTime>("repeat", t => t.Repeat, (t, v) => t.Repeat = v));

    public UIClass UIClass => Class;

    public int Ms { get; set; }

    public bool Repeat { get; set; }
}
