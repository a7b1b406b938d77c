/*
 * Applies the upgrade lesson to the shipyard, from halfway through level 4.
 */
namespace Ostrel.Game.Windows;

public sealed class UpgradeBigworkshopControllerNew(PersonalTaskNew task) : UpgradeLesson(task)
{
    protected override BuildingModel? Building => BigWorkshop;

    protected override int PlayerLevel => 4;
}
