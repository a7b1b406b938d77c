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

    /// <summary>Presses each button of a scene and taps each thing in it once, and closes whatever opens.</summary>
    /// <param name="enter">Goes to the scene, from wherever the last press has led.</param>
    /// <returns>The views that were seen.</returns>
    internal IReadOnlySet<string> OpenEverything(Action enter)
    {
        const string OpensBrowser = "btnNews";
        var seen = new HashSet<string>();
        ComeBack();
        foreach (var spot in Pressable.Where(static part => !$"{part}".Contains(OpensBrowser)).Concat(Things).ToList())
        {
            spot.BringIntoView();
            if (spot.Obstacle is null)
                TapOn(spot);
            seen.UnionWith(Views.Select(static shown => shown.Id.ModelName));
            ComeBack();
        }
        return seen;

        void ComeBack()
        {
            CloseWindows();
            enter();
            Frame();
        }
    }

    /// <summary>Says yes to the question before gems are spent.</summary>
    /// <param name="sound">What this purchase sounds like, which is not heard before.</param>
    public void PayGems(string? sound = null)
    {
        var isEarly = sound is not null && Heard.Contains(sound);
        In(GameContext.PlayerModel.GemPaymentConfirmID).Press("btnOk");
        if (isEarly || (sound is not null && !Heard.Contains(sound)))
            throw Failure($"{sound} is heard {(isEarly ? "before the gems are paid" : "never")}.");
    }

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
