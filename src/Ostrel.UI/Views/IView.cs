namespace Ostrel.UI;

/// <summary>A view as controllers see it.</summary>
public interface IView : IDisposable
{
    /// <summary>The controls by id; null while there is no view.</summary>
    IReadOnlyDictionary<string, object>? ComponentsMap { get; }

    IBaseControl? Root { get; }

    /// <summary>The base state; setting a state of another group changes that group.</summary>
    string? CurrentState { get; set; }

    /// <summary>The active state of every group.</summary>
    IReadOnlyList<string>? CurrentStates { get; }

    IReadOnlyList<string>? States { get; }

    bool IsCurrentState(string state);

    void ChangeStateToDefault();

    /// <summary>The layout's own text of that property in the present states, with its "%s"; null when it has none.</summary>
    string? GetLocalizedProperty(object component, string property);

    /// <summary>Shows the layout's own text of that property with the values in the places of "%s".</summary>
    void UpdateLocalizedProperty(object component, string property, params IReadOnlyList<object?> values);

    /// <summary>The same with the text of a given state.</summary>
    void UpdateLocalizedPropertyWithState(object component, string property, IReadOnlyList<object?> values, string state);
}
