namespace Ostrel.Game.Windows;

/// <summary>The player drags fish onto the sawmill, or clicks them.</summary>
public sealed class RunSawmillProductionControllerNew(PersonalTaskNew task) : FirstHourLesson(task)
{
    private bool _isDragging;

    protected override GuideHudParts Known => Trade | GuideHudParts.Level | GuideHudParts.FishAmount;

    protected override bool? GoalReached => IsDone || Sawmill is { HasProduction: true };

    /// <summary>Null as well when no drag could start the work.</summary>
    private static Button? ProductionStartBtn => BuildingMenu is { CanProduce: true } menu ? menu.BtnInputMaterial : null;

    protected override async Task Teach()
    {
        var sawmill = await Need(() => Sawmill);
        if (sawmill.LevelDefinition?.Production is [var product, ..])
            Lend([.. product.Inputs.Select(static input => new PriceData(input.DefId, input.Amount))]);
        await Step();
        await TapBuilding(sawmill);

        await Step();
        Guide.MapSignal(Guide.BtnAction.Interaction.OnMouseDown, OnActionDown);
        Guide.MapButton(Guide.BtnAction, static () => ProductionStartBtn?.Interaction.FakeTriggered());
        Guide.MapTrigger(ShowTheDrag, 1, repeat: true);
        ShowTheDrag();
        await Touch(() => ProductionStartBtn, orientation: null, isOver: () => sawmill.HasProduction);
    }

    private void ShowTheDrag()
    {
        if (!_isDragging)
            Shown<BuildingHand>(UIView.BuildingHand)?.KeepShowing();
    }

    // The menu listens for the release before the lesson does, and so decides on the drop while the button is still down.
    private void OnActionDown()
    {
        _isDragging = true;
        ProductionStartBtn?.Interaction.FakeDown();
        Guide.MapSignal(GameContext.NativeStage.OnMouseUp, OnMouseUp);
    }

    private void OnMouseUp(int stageX, int stageY)
    {
        _isDragging = false;
        if (IsRunning)
            Guide.UnmapSignal(GameContext.NativeStage.OnMouseUp, OnMouseUp);
        ProductionStartBtn?.Interaction.FakeUp();
    }
}
