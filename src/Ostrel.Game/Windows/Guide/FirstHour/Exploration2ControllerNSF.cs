/*
 * Points the base lesson at other windows, where btnClaim serves both for taking the pay and for
 * leaving.
 */
namespace Ostrel.Game.Windows;

public sealed class Exploration2ControllerNSF(PersonalTaskNew task) : Exploration2Controller(task)
{
    protected override (UIView View, string Collect, string Leave) ContractorWindow => (UIView.ContractorSendShip2, "btnClaim", "btnClaim");

    protected override (UIView View, string Discover) OutpostWindow => (UIView.OutpostSendShip2, "btnConfirm");
}
