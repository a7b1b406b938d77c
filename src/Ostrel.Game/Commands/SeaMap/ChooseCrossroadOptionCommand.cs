/*
 * Reports the chosen option, keeps its destination on the crossroad and confirms the place on the
 * map.
 */
namespace Ostrel.Game.Commands;

public sealed class ChooseCrossroadOptionCommand(CrossroadModel crossroad, int optionIdx) : BaseCommand
{
    protected override void Run()
    {
        // An optionIdx outside Options throws here, before anything is queued.
        var option = crossroad.Options[optionIdx];
        Tasks.AddTask(new ChooseCrossroadOptionTask { CrossroadDefId = crossroad.DefId, OptionType = option.DestType ?? "", OptionDefId = option.DestDefId });
        crossroad.SelectedOption = option.DestDefId;
        GameContext.MapModel.ConfirmLocation(crossroad.DefId, ObjectType.Crossroad);
    }
}
