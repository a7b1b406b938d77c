using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

public sealed class CaptainsNewModel : ContextEventDispatcher;
