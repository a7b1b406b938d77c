/*
 * Plays a city from Play up to a given level at a reader's pace, measured by the player's clock.
 * Run first lets Follow obey the guide to the end of the tour, then alternates lessons with the
 * deeds of a SensiblePlayer. Follow adds to Silences, which therefore grows over repeated runs.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>Somebody who reads every sentence: how long he needs from Play to a level, and where the pilot leaves him waiting.</summary>
public sealed class SlowReader(City city, TextWriter report)
{
    private const double LettersPerSecond = 15, LongestSilence = 4;

    /// <summary>For anything that he does on his own, and until he looks around again.</summary>
    private const double SecondsPerDeed = 3, SecondsPerLook = 10;

    /// <summary>Places where he waited too long, in seconds.</summary>
    public List<(int Lesson, int Step, double Seconds)> Silences { get; } = [];

    public TimeSpan Run(int level)
    {
        using var player = GamePlayer.Play(city);
        var start = player.Now;
        Follow(player, () => player.HasLearnt(GamePlayer.EndOfTheTour));
        report.WriteLine($"On his own at level {player.Level} after {player.Now - start:mm\\:ss}");
        for (var sensible = new SensiblePlayer(player); player.Level < level;)
        {
            for (player.CloseWindows(); player.Lesson != 0; player.CloseWindows())
                Follow(player, () => player.Lesson == 0);
            if (GameContext.CityScreen is { IsRendered: false })
                GameContext.ModelsController.GoToCity();
            // Two deeds would take 6 seconds, so the 10 of a look count instead; five deeds take
            // 15.
            player.Pass(Math.Max(SecondsPerLook, sensible.Act(visit: 0, secondsLeft: 600) * SecondsPerDeed));
        }
        report.WriteLine($"Level {level} after {player.Now - start:mm\\:ss}");
        return player.Now - start;
    }

    private void Follow(GamePlayer player, Func<bool> goal)
    {
        // The clock starts anew after each deed, so reading time never counts as silence. The wait
        // in which the goal is reached ends the loop unrecorded.
        for (var since = player.Now; player.AwaitTheHand(goal); since = player.Now)
        {
            var (lesson, step) = (player.Lesson, GameContext.PersonalGuideControllerNew?.Active?.TriggerIdx ?? 0);
            if ((player.Now - since).TotalSeconds is > LongestSilence and var seconds)
            {
                Silences.Add((lesson, step, seconds));
                report.WriteLine($"Lesson {lesson}, step {step}: nothing to do for {seconds:0.0} s");
            }
            var guide = player.In(UIView.PersonalGuideNew);
            if (lesson != 0 && guide.CanPress("btnNext"))
            {
                var begins = player.Now;
                player.WaitFor(() => !((PersonalGuideNew)guide.Controller).IsTextAnimating);
                // The time the text took to appear counts as reading: 90 letters need 6 seconds,
                // so after 2 of animation he waits 4 more. Without a text he waits no longer.
                player.Wait(seconds: Math.Max(0, (guide.TextOf("lblSpeech") ?? "").Length / LettersPerSecond - (player.Now - begins).TotalSeconds));
            }
            player.FollowTheHand(static () => false);
        }
    }
}
