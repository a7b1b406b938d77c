using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Windows;

/// <content>
/// How a lesson begins for a player who has not asked for it: the pilot speaks, and the game goes on around him. View and hand are his
/// only when the player has turned to him, however long that takes: whoever sits still may be reading something else.
/// </content>
public abstract partial class PersonalTaskControllerNew
{
    /// <summary>What he asks for has been clicked while he called.</summary>
    private object? _clicked;

    /// <summary>Where a lesson that only speaks begins: the player does not hear twice what he has gone on playing over.</summary>
    private int _firstWords;

    /// <summary>False for one that the player has not turned to, or not yet.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>The player has clicked what he was shown, and the lesson asks for nothing else.</summary>
    private bool HasDoneAll
    {
        get
        {
            var steps = 0;
            for (var i = 0; task.GetSpeech(i) is { } entry; i++)
                steps += IsTrigger(entry) ? 1 : 0;
            return steps == 1 && Guide.IsTargetPressed;
        }
    }

    public bool IsCalling => _personalGuide is not null && !HasBegun;

    /// <summary>What the first words ask for. The hand shows it as long as it is in sight.</summary>
    protected virtual GuideTarget FirstTarget => default;

    /// <summary>A lesson without anything to do. Whoever has read its first words and goes on playing has heard enough.</summary>
    protected virtual bool OnlySpeaks => false;

    /// <summary>For a moment at which the lesson is no longer wanted. It may come again at once.</summary>
    public void StopCalling()
    {
        if (!IsCalling)
            return;
        if (HasDoneAll)
            Finish();
        else
            Leave();
    }

    private async Task Call()
    {
        var first = task.GetSpeech(SpeechIdx);
        var isEntry = first is not null && !IsTrigger(first);
        if ((isEntry ? first : task.Reminder) is not { } words)
            return;
        Guide.MapSignal(GameContext.SharedDispatcher.InteractableClicked, OnClicked);
        Guide.BeginCall(OnBusy);
        Speak(words, FirstTarget, isEntry);
        PointAt(Left, FirstTarget);
        await Read();
        Guide.EndCall();
    }

    private void OnClicked(object thing)
    {
        if (!IsCalling || thing != FirstTarget.Thing)
            return;
        _clicked = thing;
        EndSpeech();
    }

    /// <param name="isSentAway">With Escape. Else he has only come at a bad time.</param>
    private void OnBusy(bool isSentAway)
    {
        if (!IsCalling || _clicked is not null)
            return;
        // Whoever has clicked what he was shown goes on from there.
        if (!isSentAway && Guide.IsTargetPressed)
        {
            if (IsStartable())
            {
                EndSpeech();
                return;
            }
            if (IsCalling && HasDoneAll)
                Finish();
            if (!IsCalling)
                return;
        }
        if (OnlySpeaks && (isSentAway || !Guide.IsTextAnimating))
        {
            Finish();
            return;
        }
        if (OnlySpeaks && !Guide.HasJustSpoken && task.GetSpeech(SpeechIdx) is { } next && !IsTrigger(next))
            _firstWords = SpeechIdx;
        PutOff(isSentAway);
    }
}
