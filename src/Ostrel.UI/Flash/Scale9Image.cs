namespace Ostrel.UI;

/// <summary>This back-end cuts no picture into nine: the container stays empty.</summary>
public sealed class Scale9Image(DisplayContainer container) : FImage(container);
