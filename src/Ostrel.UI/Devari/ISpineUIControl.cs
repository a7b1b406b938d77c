namespace Ostrel.UI;

/// <summary>A skeletal animation in a layout.</summary>
public interface ISpineUIControl : IBaseControl
{
    /// <summary>A click on it plays <see cref="Animation"/>.</summary>
    IHaveInteraction? TriggerButton { set; }

    /// <summary>The skeleton's id in the package.</summary>
    string? Json { set; }

    string? Animation { get; set; }

    bool PlayOnStart { set; }

    IReadOnlyList<SpineBoneBinding> Bindings { get; set; }

    void Play(string? animation);
}
