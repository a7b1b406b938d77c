namespace Ostrel.Game.Windows;

/// <summary>Leads to a building's second level, once the town hall allows it and the player can pay.</summary>
public abstract class UpgradeLesson(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    protected abstract BuildingModel? Building { get; }

    /// <summary>The lesson waits until half of this level is done.</summary>
    protected abstract int PlayerLevel { get; }

    private bool InLevelRange =>
        GameContext.PlayerModel is var player && (player.Level > PlayerLevel || (player.Level == PlayerLevel && player.Xp >= player.XpNext / 2));

    protected sealed override bool IsLearnt => Building is { Level: >= 2 };

    public sealed override bool IsStartable() =>
        CityIsFree && InLevelRange && Building is { } building && IsAtRest(building)
        && DTOUtil.GetUpgradeBuildingDTO(building) is { MissingMaterials: false, RequirementNeed: false, PlayerLevelNeed: false };

    /// <summary>A ruin has no menu to upgrade it in.</summary>
    protected virtual bool IsAtRest(BuildingModel building) => building is { State: BuildingModel.Idle, IsRuin: false };

    protected sealed override async Task Run()
    {
        var building = await Need(() => Building);
        await StepAt(building);
        await TapBuilding(building);
        // Two hands would point at two things.
        UI.ControllerFor(UIView.BuildingHand)?.View.Find<Group>("grpRoot")?.Visible = false;
        await Step();
        await Press(() => BuildingMenu?.BtnUpgrade);
        await Step();
        await Press(() => Shown<BuildingUpgrade>(UIView.BuildingUpgrade)?.BtnUpgrade);
    }
}
