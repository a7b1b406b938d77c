namespace Ostrel.Game.Windows;

/// <summary>
/// One block of controls in whatever view holds them: the code of a fragment of layouts. Its fields marked as components are
/// bound when it is made. A part holds nothing but controls, so nobody disposes it.
/// </summary>
public abstract class ViewPart
{
    protected ViewPart(IView view)
    {
        View = view;
        ComponentBinder.Bind(this, view.ComponentsMap!);
    }

    protected IView View { get; }
}
