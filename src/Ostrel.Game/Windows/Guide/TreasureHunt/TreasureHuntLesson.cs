using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>What the lessons in the lagoon share. Each ends by opening the window at which the next begins.</summary>
public abstract class TreasureHuntLesson(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    /// <summary>The areas that take the click, in pixels.</summary>
    protected const int ArrowSize = 200, ChestSize = 300, IslandSize = 400;

    private const int Pulses = 20;

    private ComponentAnimator? _animator;

    protected static bool IsInLagoon => GameContext.TreasureHuntScreen is { IsRendered: true };

    protected static TreasureHuntScreen Lagoon => (TreasureHuntScreen)GameContext.TreasureHuntScreen!;

    protected static TreasureHuntChestOpenController? ChestWindow => Shown<TreasureHuntChestOpenController>(UIView.TreasureHuntChestMessage);

    protected static TreasureHuntHUDControl? HuntHud => MainHUDControl.Current?.Trait<TreasureHuntHUDControl>();

    /// <summary>What a speech is about: the thing as it is seen, which shrinks with the window while the area for the click does not.</summary>
    protected static GuideTarget Spot(TilePointProvider place, int size)
    {
        var seen = (int)(size * GameContext.UIFramework.DeviceScale);
        return new GuideTarget(place, seen, seen);
    }

    /// <summary>Points at a chest beside the ship and opens its window. False when there is none.</summary>
    protected async Task<bool> OpenChest(TilePointProvider chest, int size)
    {
        if (chest.GetIsoPoint() is not { } tile)
            return false;
        await Touch(() => chest, Left, size);
        new TreasureHuntOpenChest(tile).Execute();
        return true;
    }

    /// <summary>The first step, with what the chest demands pulsing until the player has dealt with it.</summary>
    protected Task StepWithRequirement()
    {
        Pulse(ChestWindow?.TutorialFirstRequirement);
        return Step();
    }

    protected void Pulse(IBaseControl? control)
    {
        if (control is not null)
            (_animator = new ComponentAnimator(control)).Start(Pulses);
    }

    protected override void OnEnded() => _animator?.StopRepeat();
}
