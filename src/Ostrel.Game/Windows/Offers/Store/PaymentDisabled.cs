namespace Ostrel.Game.Windows;

/// <summary>Says that gems are not sold, and where they are found.</summary>
public sealed class PaymentDisabled : BaseViewController
{
    public PaymentDisabled() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));
}
