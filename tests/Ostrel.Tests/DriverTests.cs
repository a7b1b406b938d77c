/*
 * Tests the driver that the other stories rely on. One test causes a mishap for each row and
 * expects a StoryFailure whose text names it. Another shows what a kill loses and quitting keeps,
 * and the last compares two runs with the same seed. Each starts its own game with Play, and
 * GameContext then gives direct access to that game's models, past the windows.
 */
using System.Text.Json;

namespace Ostrel.Tests;

/// <summary>The stories themselves can be trusted: they fail where a player would, and go the same way every time.</summary>
public sealed class DriverTests : Story
{
    [Theory]
    [InlineData("hidden", "btnClose cannot be pressed: it is hidden")]
    [InlineData("disabled", "btnClose cannot be pressed: it is switched off")]
    [InlineData("covered", "btnMinusMusic of gameSettings cannot be pressed: it is covered by")]
    [InlineData("absent", "btnNowhere cannot be pressed: it is not there")]
    [InlineData("error", "ERROR of DriverTests: The rudder is gone.")]
    [InlineData("uncaught", "Uncaught: The mast broke.")]
    [InlineData("text", "Missing loca code NO_SUCH_TEXT")]
    [InlineData("picture", "Not loaded: texture/no_such_picture")]
    [InlineData("stock", "The stock of material 4 is -1.")]
    [InlineData("closed", "The game has closed its window.")]
    [InlineData("below", "gameSettings was closed under paymentDisabled")]
    [InlineData("twice", "has paid 1 of material 4.")]
    [InlineData("unsaved", "The state differs after saving and loading: /time was 1")]
    public void AStoryFailsAndSaysWhy(string mishap, string sentence)
    {
        using var player = Play(City.AtLevel(3));
        // The settings window supplies the buttons btnClose and btnMinusMusic that several mishaps
        // need.
        GameContext.UI.ShowView(UIView.GameSettings, UILayerType.Window);
        var button = player.Control("btnClose").As<Button>();

        var failure = Assert.Throws<StoryFailure>(() =>
        {
            switch (mishap)
            {
                case "hidden" or "disabled":
                    (button.Visible, button.Enabled) = (mishap != "hidden", mishap != "disabled");
                    player.Press("btnClose");
                    break;
                case "covered":
                    // The alert lies in a layer above the settings, so the button there still
                    // exists but is covered.
                    GameContext.UI.ShowView(UIView.PaymentDisabled, UILayerType.Alert);
                    player.In(UIView.GameSettings).Press("btnMinusMusic");
                    break;
                case "absent":
                    player.Press("btnNowhere");
                    break;
                case "error":
                    Logger.Of<DriverTests>().Error("The rudder is gone.");
                    break;
                case "uncaught":
                    // The exception is thrown in a later frame and not here, so it reaches the
                    // story only through the frame after the switch.
                    SynchronizedTime.NextFrame(static () => throw new InvalidOperationException("The mast broke."));
                    break;
                case "text":
                    player.Says("NO_SUCH_TEXT");
                    break;
                case "picture":
                    GameContext.AssetStorage.GetTexture("no_such_picture").AddObserver(this, static () => { });
                    break;
                case "stock":
                    GameContext.MaterialModel.GetPlayerMaterial(Material.Wood)!.SetAmount(-1);
                    break;
                case "closed":
                    GameContext.NativeStage.OnBackButton.Add(static () => Engine.Instance.Context.Window.Close());
                    player.Escape();
                    break;
                case "below":
                    GameContext.UI.ShowView(UIView.PaymentDisabled, UILayerType.Alert)!.Stop();
                    // Escape now hides the settings while the alert still lies over them, which is
                    // the wrong order.
                    GameContext.NativeStage.OnBackButton.Add(static () => GameContext.UI.HideAll(UIView.GameSettings));
                    player.PressKey(GKeyCode.Escape);
                    break;
                case "twice":
                    // Five wood come first, so that paying one for each tap cannot bring the stock
                    // below zero and cause the fault of \"stock\" instead.
                    GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 5);
                    player.Control("btnMinusMusic").As<Button>().OnTriggered.Add(static () => GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, -1));
                    player.TapOn(player.Control("btnMinusMusic"), times: 2);
                    break;
                case "unsaved":
                    // The model writes a value that loading does not restore, so the two states
                    // that CheckSaving compares differ at /time.
                    GameContext.SetValue(new Forgetful());
                    player.CheckSaving();
                    break;
            }
            // Mishaps that only prepare something, such as a callback for the next frame, need
            // this frame to come to light inside Assert.Throws.
            player.Frame();
        });

        Assert.Contains(sentence, failure.Fault, StringComparison.Ordinal);
        // The \"stock\" row left -1 behind; the stock is put right before the player is disposed
        // at the end of the test.
        GameContext.MaterialModel.GetPlayerMaterial(Material.Wood)!.SetAmount(0);
    }

    [Fact]
    public void AKillLosesTheLastMomentAndQuittingDoesNot()
    {
        using var player = Play(City.AtLevel(3).With(Material.Wood, 10));

        GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1);
        // No frame passes between the gift and the kill, so the eleventh wood was never saved.
        player.KillAndStartAgain();
        Assert.Equal(10, player.Amount(Material.Wood));

        GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1);
        player.QuitAndStartAgain(after: TimeSpan.FromDays(2));
        Assert.Equal(11, player.Amount(Material.Wood));
        // The game's clock must have moved with the player's over the two days away, to within a
        // second.
        Assert.Equal(player.Now.ToUnixTimeSeconds(), GameContext.SynchronizedTime.Timestamp, tolerance: 1.0);
    }

    [Fact]
    public void AStoryGoesTheSameWayEveryTime()
    {
        Assert.Equal(Tell(seed: 1), Tell(seed: 1));
        Assert.NotEqual(Tell(seed: 1), Tell(seed: 2));

        static string Tell(int seed)
        {
            using var player = Play(City.AtLevel(12).WithSeed(seed));
            player.Wait(hours: 1);
            // Three things go into the text: the clock, the next number of the shared generator
            // and the whole saved state. A draw that did not follow the seed would make two equal
            // runs differ.
            return $"{player.Now:O} {Random.Shared.Next()} {player.Saved}";
        }
    }

    /// <summary>Saves a key that nobody reads as it was written.</summary>
    private sealed class Forgetful : ISavedModel
    {
        public void Write(Utf8JsonWriter json) => json.WriteNumber("time", 1);
    }
}
