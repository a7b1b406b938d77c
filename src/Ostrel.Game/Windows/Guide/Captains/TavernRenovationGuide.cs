namespace Ostrel.Game.Windows;

/// <summary>The tavern is mended as soon as the player can afford it, and the lesson goes on when the game was closed during the work.</summary>
public sealed class TavernRenovationGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    protected override bool IsLearnt => Tavern is { IsRuin: false };

    public override bool IsStartable() =>
        RequiredTaskIsDone && CityIsFree && Tavern is { } tavern
        && (tavern.IsRenovating || DTOUtil.GetBuildingDTOFromDef(tavern.Definition) is { MissingMaterials: false, PlayerLevelNeed: false, RequirementNeed: false });

    protected override async Task Run() => await Renovate(await Need(static () => Tavern));
}
