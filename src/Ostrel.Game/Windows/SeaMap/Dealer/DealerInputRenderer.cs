namespace Ostrel.Game.Windows;

/// <summary>One of the goods with which a trade can be paid. The list's context is the <see cref="DealerErrand"/>.</summary>
public sealed class DealerInputRenderer : Row<DealerTradeInputDefinition>
{
    [Component] private Image imgMaterial = null!;
    [Component] private Button? btnMaterial;

    protected override void Begin(DealerTradeInputDefinition input)
    {
        MapButton(btnMaterial, () => Tell(Index));
        if (ControlSignal is { } chosen)
            MapSignal(chosen, Redraw);
    }

    protected override void Draw(DealerTradeInputDefinition input)
    {
        imgMaterial.Picture.ShowReward(input.Type == ObjectType.Material ? input.Type : null, input.DefId);
        (btnMaterial as ToggleButton)?.Selected = input == ((DealerErrand)Context!).Input;
    }
}
