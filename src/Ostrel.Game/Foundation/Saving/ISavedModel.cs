using System.Text.Json;

namespace Ostrel.Game.Foundation;

/// <summary>A model that is part of the saved city. Being set in <see cref="GameContext"/> is all it takes to be saved.</summary>
public interface ISavedModel
{
    /// <summary>
    /// Writes the model's keys into the open object, as the login would bring them. A key that nobody writes keeps its last value.
    /// It runs every second: it must allocate nothing, and write the same bytes as long as nothing has happened.
    /// </summary>
    void Write(Utf8JsonWriter json);
}
