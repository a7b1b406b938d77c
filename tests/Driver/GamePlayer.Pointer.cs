namespace Ostrel.Tests;

/// <content>Mouse and keys. Each action ends with a moment of rest, in which what it began comes to be seen.</content>
public sealed partial class GamePlayer
{
    /// <summary>Seconds that a player waits for a thing that is still sliding in, or for what covers it to go.</summary>
    private const double Patience = 2;
    private const int DragSteps = 6;

    private GPoint _pointer;

    /// <param name="times">Several taps follow each other at once, wherever the first one has left the thing.</param>
    /// <param name="slip">How far the hand moves before it lets go.</param>
    /// <param name="pause">Milliseconds between two taps.</param>
    public void TapOn(Spot spot, int times = 1, GPoint slip = default, double pause = 0)
    {
        Note($"tap on {spot}{(times > 1 ? $" {times} times" : "")}{(slip == default ? "" : $", slipping by {slip.X}, {slip.Y}")}");
        MovePointer(Reach(spot));
        var place = _pointer;
        WatchWhatLiesBelow(() =>
        {
            for (var tap = 0; tap < times; tap++)
            {
                for (var left = tap > 0 ? pause : 0; left > 0; left -= RestStep)
                    Frame(Math.Min(left, RestStep));
                var stock = Stock();
                SendPointer(InputKind.PointerDown);
                if (slip != default)
                    MovePointer(new GPoint(place.X + slip.X, place.Y + slip.Y));
                SendPointer(InputKind.PointerUp);
                if (slip != default)
                    MovePointer(place);
                if (tap > 0 && FindPayment(stock) is { } payment)
                    throw Failure($"The second half of a double click on {spot} has paid {payment}.");
            }
        });
        Rest();
    }

    /// <summary>Somebody quick, who neither looks whether a click counts nor rests after it.</summary>
    public void TapAtOnce(Spot spot)
    {
        Note($"tap at once on {spot}");
        MovePointer(spot.Place);
        SendPointer(InputKind.PointerDown);
        SendPointer(InputKind.PointerUp);
    }

    /// <summary>Waits until a click on it counts.</summary>
    public bool CanReach(Spot spot)
    {
        spot.BringIntoView();
        // He points at a button that is about to wake.
        if (spot is ScreenPart { IsSwitchedOff: true })
            MovePointer(spot.Place);
        return Comes(() => spot.Obstacle is null && Engine.Instance.ClickGuard.Counts(spot.Place.X, spot.Place.Y), Patience);
    }

    /// <summary>Keeps the button down.</summary>
    public void Hold(Spot spot, double seconds)
    {
        PickUp(spot);
        Wait(seconds);
        LetGo();
    }

    /// <summary>Rests the pointer on it.</summary>
    public void Hover(Spot spot)
    {
        Note($"point at {spot}");
        MovePointer(Reach(spot));
        Rest();
    }

    public void Drag(Spot spot, Spot onto)
    {
        PickUp(spot);
        CarryTo(onto);
        LetGo();
    }

    /// <summary>By so many pixels.</summary>
    public void Drag(Spot spot, double right, double down)
    {
        PickUp(spot);
        CarryTo(At(_pointer.X + right, _pointer.Y + down));
        LetGo();
    }

    /// <summary>The first of the three steps of a drag, for stories that look at it on its way.</summary>
    public void PickUp(Spot spot)
    {
        Note($"pick up {spot}");
        MovePointer(Reach(spot));
        SendPointer(InputKind.PointerDown);
    }

    public void CarryTo(Spot spot)
    {
        Note($"carry to {spot}");
        var from = _pointer;
        for (var step = 1.0; step <= DragSteps; step++)
        {
            var to = spot.Place;
            MovePointer(new GPoint(from.X + (to.X - from.X) * step / DragSteps, from.Y + (to.Y - from.Y) * step / DragSteps));
        }
        // Whoever lets go while he moves flings the scene or the list.
        Rest();
    }

    public void LetGo()
    {
        Note("let go");
        SendPointer(InputKind.PointerUp);
        Rest();
    }

    /// <summary>Another program takes him away from what he holds.</summary>
    public void TurnAway()
    {
        Note("turn to another program");
        _display.Window.Send(new InputEvent(InputKind.PressLost));
        Rest();
    }

    /// <param name="notches">Positive is away from the player.</param>
    public void Wheel(Spot spot, int notches)
    {
        Note($"turn the wheel by {notches} on {spot}");
        MovePointer(Reach(spot));
        _display.Window.Send(new InputEvent(InputKind.Wheel, X: (float)_pointer.X, Y: (float)_pointer.Y, Delta: notches));
        Rest();
    }

    /// <summary>Types a line and ends it with Enter.</summary>
    public void Type(string line)
    {
        Note($"type \"{line}\"");
        _display.Window.Send(new InputEvent(InputKind.Text, Text: line));
        SendKey(GKeyCode.Enter, down: true);
        SendKey(GKeyCode.Enter, down: false);
        Rest();
    }

    public void PressKey(int key)
    {
        Note(key == GKeyCode.Escape ? "press Escape" : $"press key {key}");
        TakeIn();
        WatchWhatLiesBelow(() =>
        {
            SendKey(key, down: true);
            SendKey(key, down: false);
            Frame();
        });
        Rest();
    }

    /// <summary>Until then no click and no key counts, and something else may come up by itself.</summary>
    public void TakeIn() => Comes(static () => !Engine.Instance.ClickGuard.IsQuietEverywhere, Patience);

    public void Escape() => PressKey(GKeyCode.Escape);

    public void Resize(int width, int height)
    {
        Note($"make the window {width} by {height}");
        _display.Window.Resize(new(width, height));
        Rest();
    }

    /// <summary>Half of a key's stroke, for keys that are held.</summary>
    public void SendKey(int key, bool down, KeyModifiers modifiers = KeyModifiers.None) =>
        _display.Window.Send(new InputEvent(InputKind.Key, Key: key, Modifiers: modifiers, Down: down));

    /// <summary>A pixel of the window, whatever is there.</summary>
    public Spot At(double x, double y, string? name = null) => new Pixel(new GPoint(x, y), name);

    /// <summary>Neither mouse nor keys reach a window under a modal one.</summary>
    private void WatchWhatLiesBelow(Action action)
    {
        var views = Views.ToList();
        var top = TopWindow;
        action();
        // A window that opens may well take others away.
        if (top is null || TopWindow != top)
            return;
        var left = Views.ToHashSet();
        if (views.SkipWhile(shown => shown != top).FirstOrDefault(shown => shown.Layer.IsModal && !left.Contains(shown)) is { } closed)
            throw Failure($"{closed.Id} was closed under {top.Id}.");
        // He sees nothing happen, and presses again.
        if (left.FirstOrDefault(shown => shown.Layer.IsModal && !views.Contains(shown)) is { } opened)
            throw Failure($"{opened.Id} was opened under {top.Id}.");
    }

    private GPoint Reach(Spot spot) =>
        CanReach(spot) ? spot.Place : throw Failure($"{spot} cannot be pressed: {spot.Obstacle}. {Describe()}");

    private void MovePointer(GPoint place)
    {
        _pointer = place;
        SendPointer(InputKind.PointerMove);
    }

    private void SendPointer(InputKind kind)
    {
        if (_program is null)
            _display.Window.Send(new InputEvent(kind, X: (float)_pointer.X, Y: (float)_pointer.Y, Down: kind == InputKind.PointerDown));
        else
            RunningProgram.SendPointer(kind, _pointer);
        Frame();
    }

    private sealed class Pixel(GPoint place, string? name) : Spot
    {
        public override GPoint Place => place;

        public override string ToString() => $"{name ?? "the pixel"} at {place.X:0}, {place.Y:0}";
    }
}
