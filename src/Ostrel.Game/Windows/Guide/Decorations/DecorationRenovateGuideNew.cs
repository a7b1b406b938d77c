using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>The first corner is renovated.</summary>
public sealed class DecorationRenovateGuideNew(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    /// <summary>Waits for a visit at which the player can pay: the hand must not point at a dead button.</summary>
    public override bool IsStartable() => Usable(ButtonOf(UIView.DecorationRenovation, "btnRenovate")) is not null;

    /// <summary>The window has said that it is free. It is, too, when the player opens it again.</summary>
    protected override int PutOffSeconds => 1;

    protected override async Task Run()
    {
        Shown<DecorationRenovationController>(UIView.DecorationRenovation)?.IsTreat = true;
        await Step();
        await Press(UIView.DecorationRenovation, "btnRenovate", before: static () =>
            Treat(Shown<DecorationRenovationController>(UIView.DecorationRenovation)!.Data.Data.RenovateCost));
    }
}
