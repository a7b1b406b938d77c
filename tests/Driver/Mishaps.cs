using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>What befalls the monkey now and then, and what no tap of his could bring about.</summary>
public sealed class Mishaps(int seed)
{
    private const int LongestTrouble = 150;

    /// <summary>The game tries for five minutes before it tells the player.</summary>
    internal const int MinutesOfSilence = 6;

    /// <summary>What the game rightly says of a line that is cut or crossed.</summary>
    private static readonly string[] Complaints = ["Task collection failed", "Task collection error.", "Friends not loaded"];

    private static readonly (int Width, int Height)[] Sizes = [(640, 480), (1024, 768), (1280, 720), (1920, 1080), (2560, 1080)];

    private static readonly string[] Variants = ["new_captains", "new_fleet", "new_ship_shop", "new_quests", "animated_chest"];

    private readonly Random _random = new(seed);

    /// <summary>Actions until the line is mended.</summary>
    private int _trouble;
    private UIService? _gameInTrouble;

    public void Befall(GamePlayer player)
    {
        var isOutside = OuterUI.Pages.Count > 0;
        // Whoever starts the game again over a crossed line comes into the city of somebody else.
        if (_trouble > 0 && (--_trouble == 0 || isOutside || player.Sees(UIView.ErrorScreen)))
            Mend(player);
        if (isOutside || _trouble > 0)
            return;
        // In thousandths. A lesson is over in some twenty actions, so it gets a share of its own.
        switch (_random.Next(1000))
        {
            case < 15 when player.Lesson != 0:
                player.KillAndStartAgain(TimeSpan.FromSeconds(_random.Next(2) * _random.Next(200_000)));
                break;
            case < 25 when player.Lesson != 0:
                player.Wait(minutes: _random.Next(1, 30));
                break;
            case >= 960:
                var (width, height) = Sizes[_random.Next(Sizes.Length)];
                player.Resize(width, height);
                break;
            case var _ when !player.HasLearnt(GamePlayer.EndOfTheTour) || player.Lesson != 0:
                break;
            case < 1:
                BeginTrouble(player);
                // A request that has begun keeps trying that address when the line is mended.
                player.Tolerate(GamePlayer.Nowhere);
                player.CutTheLine();
                player.Wait(minutes: _random.Next(2) * MinutesOfSilence);
                break;
            case < 2:
                BeginTrouble(player);
                player.CrossTheLine();
                break;
            case < 3:
                player.QuitAndStartAgainWith(Variants[_random.Next(Variants.Length)], isOn: _random.Next(2) == 0);
                break;
            case < 6:
                // Left to himself he hardly ever brings a ship to a treasure, or an order to its end.
                player.QuitAndStartAgain();
                player.Attend();
                new SensiblePlayer(player).Act(visit: 0, secondsLeft: 600);
                break;
            case < 30 when BaseScreen.CurrentScreen is MapScreen:
                // He waits so much that his houses are always full.
                GameContext.SailorsModel.AddSailors(-Math.Floor(GameContext.SailorsModel.SailorsCount));
                break;
        }
    }

    private void BeginTrouble(GamePlayer player)
    {
        (_trouble, _gameInTrouble) = (_random.Next(1, LongestTrouble), GameContext.UI);
        Array.ForEach(Complaints, player.Tolerate);
    }

    private void Mend(GamePlayer player)
    {
        _trouble = 0;
        player.MendTheLine();
        // The last try may still be on its way.
        player.Frame();
        // A game that has begun anew meanwhile may have a session that nobody knows on the mended line.
        if (GameContext.UI != _gameInTrouble)
            player.KillAndStartAgain();
        Array.ForEach(Complaints, player.StopTolerating);
    }
}
