using Devari2D;
using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.Server;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>What every card of the gem shop must know of the others.</summary>
public sealed class ProductPurchaseRendererContext
{
    public ProductDefinition? Favourite { get; set; }

    public ProductDefinition? BestValue { get; set; }

    public bool IsSpecial { get; set; }

    /// <summary>Null leaves the cards as wide as their layout.</summary>
    public double? RendererWidth { get; set; }
}
