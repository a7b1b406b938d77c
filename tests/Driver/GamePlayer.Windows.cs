using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Tests;

/// <content>For a player who has no time to look at windows.</content>
public sealed partial class GamePlayer
{
    /// <summary>Closes all that stands in the way, and whatever had waited behind it. Windows with rewards book them by that.</summary>
    public void CloseWindows()
    {
        const int MostWindows = 50;
        for (var closed = 0; Lesson == 0 && Views.FirstOrDefault(static shown => shown.Layer.IsModal) is { } window; closed++)
        {
            if (closed == MostWindows)
                throw Failure($"Windows keep coming. {Describe()}");
            Note($"close {window.Id}");
            UI!.Hide(window.Id);
        }
    }

    /// <summary>Says yes to the question before gems are spent.</summary>
    public void PayGems() => In(GameContext.PlayerModel.GemPaymentConfirmID).Press("btnOk");

    /// <summary>Closes whatever the server has left on the quay; that books it.</summary>
    public void TakePresents()
    {
        while (Sees(UIView.PushItem))
            Escape();
    }

    /// <summary>Gets rid of windows and follows the guide, until the screen is his own again.</summary>
    internal void Attend()
    {
        for (CloseWindows(); Lesson != 0; CloseWindows())
            Learn(Lesson);
    }

    /// <summary>Shows a window for the sake of what it books.</summary>
    internal void Open(UIView view, object data)
    {
        UI!.Show(view, UILayerType.Popup, data);
        // A kill is to meet it open now and then.
        if (_program is not null)
            Rest();
        CloseWindows();
    }
}
