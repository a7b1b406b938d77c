namespace Ostrel.Game.Models;

// The ship's states, and its movements in the harbour, which run on the clock of the frames.
public sealed partial class ShipModel
{
    /// <summary>Seconds in which a ship fades out on its way to the depot.</summary>
    public const double FadeoutDelay = 1.5;

    /// <summary>Seconds in which a ship that turns round finds into its new way.</summary>
    private const double AsideTime = 3;

    /// <summary>So many seconds into a quick departure the ship fades out, within <see cref="AlphaTime"/>.</summary>
    private const double AlphaDelay = 8;
    private const double AlphaTime = 1;

    private static readonly GTweenProperty<ShipModel> Opacity = new(static ship => ship.Alpha, static (ship, alpha) => ship.Alpha = alpha);

    private static readonly GTweenProperty<ShipModel> Aside = new(static ship => ship._asideShare, static (ship, share) => ship._asideShare = share);

    private readonly VesselPosition _position = new();
    private (double X, double Y) _aside;
    private double _asideShare;
    private bool _isQuick;
    private GTweenStep? _move;
    private GTweenStep? _fade;
    private GTweenStep? _joining;

    public ShipState State { get; private set; }

    /// <summary>The berth that the ship was last given; it stays when the ship has left.</summary>
    public ShipDock? Dock { get; set; }

    public double Alpha { get; private set; } = 1;

    public double Scale => 1;

    public double IsoX => _position.X;

    public double IsoY => _position.Y;

    public double DistanceX => _position.DistanceX;

    public double DistanceY => _position.DistanceY;

    public GRectangle Bounds => new(IsoX, IsoY, 1, 1);

    public int DockingRotation => Dock?.DockingRotation ?? 0;

    public bool IsActive => State is not (ShipState.Idle or ShipState.ToDepot);

    /// <summary>It is home, but the quay has no berth for it.</summary>
    public bool IsAtAnchor => State == ShipState.AtDocks && Dock is { IsAnchorage: true };

    /// <summary>Its menu is open: it must not sail away from under it.</summary>
    public bool HasMenu { get; set; }

    public bool IsIdleAtAnchor => IsAtAnchor && Cargo is null && !HasMenu;

    /// <summary>Whether it is to be seen in the harbour.</summary>
    public bool Rendered => State is not (ShipState.Idle or ShipState.Pending or ShipState.AtSea);

    public bool IsMoving => State is ShipState.FromDocks or ShipState.ToDocks && (DistanceX != 0 || DistanceY != 0);

    /// <summary>It turns its bow to the sea, as it will lie at its berth. A quick one has no time to come in any other way.</summary>
    public bool IsMooring => State == ShipState.ToDocks && (_isQuick || Dock!.IsForSwinging(IsoX, IsoY));

    public void SetPosition(double x, double y) => _position.SetPosition(x, y);

    /// <summary>A state that the ship already has is announced again.</summary>
    public void SetState(ShipState value)
    {
        // No movement of the old state may finish into the new one.
        StopMoving();
        State = value;
        Announce(ShipModelEvent.StateChanged);
    }

    public void SetPending() => SetState(ShipState.Pending);

    /// <param name="timePassed">Seconds of the approach that have gone by already.</param>
    /// <param name="wait">Seconds outside the harbour, before a ship that has just arrived there enters.</param>
    /// <param name="way">For a ship that is in the harbour already.</param>
    public void SetSailToDocks(bool fastShips, int timePassed = 0, double wait = 0, HarbourLeg? way = null)
    {
        _isQuick = fastShips && !IsOffer;
        var turnsRound = State == ShipState.FromDocks && !_isQuick;
        SetState(ShipState.ToDocks);
        var leg = _isQuick ? Dock!.ShortEntrance : way ?? Dock!.Entrance;
        var arrived = timePassed >= leg.Seconds;
        Alpha = _isQuick && !arrived ? 0 : 1;
        if (arrived)
        {
            OnSailToDocksFinished();
            return;
        }
        _move = Sail(leg, timePassed, turnsRound, wait).OnComplete(OnSailToDocksFinished);
        if (_isQuick)
            _move.Prop(Opacity, 1, leg.Seconds);
    }

    /// <param name="timePassed">Seconds of the departure that have gone by already.</param>
    public void SetSailFromDocks(int timePassed = 0)
    {
        var quick = GameContext.GameSettings.FastShips && !IsOffer;
        var turnsRound = State == ShipState.ToDocks && !quick;
        SetState(ShipState.FromDocks);
        var leg = quick ? Dock!.ShortExit : Dock!.Exit;
        Alpha = 1;
        if (timePassed >= leg.Seconds)
        {
            OnSailFromDocksFinished();
            return;
        }
        _move = Sail(leg, timePassed, turnsRound).OnComplete(OnSailFromDocksFinished);
        if (quick)
            _fade = GTween.Create(this).Delay(AlphaDelay - timePassed).Prop(Opacity, 0, AlphaTime);
    }

    public void SetSailToDepot()
    {
        SetState(ShipState.ToDepot);
        _fade = GTween.Create(this).Prop(Opacity, 0, FadeoutDelay, ease: GSine.EaseInOut).OnComplete(OnSailingToDepotFinished);
    }

    /// <param name="turnsRound">It is on its way through the harbour already, and goes on from there.</param>
    private GTweenStep Sail(HarbourLeg leg, int timePassed, bool turnsRound, double wait = 0)
    {
        _aside = (0, 0);
        // A clock that was set back must not make the ship wait.
        double begun = Math.Max(timePassed, 0);
        if (turnsRound)
            (begun, wait) = (Join(leg), 0);
        else
            _position.SetPosition(leg.Start.X, leg.Start.Y, resetDistance: true);
        return GTween.Create(this).Delay(wait - begun)
            .PropC<ShipModel>(static ship => ship.IsoX, static (ship, x) => ship._position.X = x + ship._aside.X * ship._asideShare, leg.X, leg.Seconds, ease: GSine.EaseInOut)
            .PropC<ShipModel>(static ship => ship.IsoY, static (ship, y) => ship._position.Y = y + ship._aside.Y * ship._asideShare, leg.Y, leg.Seconds, ease: GSine.EaseInOut);
    }

    /// <summary>Finds where a way passes nearest to the ship, in seconds from its beginning. How far aside that is, the ship makes up while it sails.</summary>
    private double Join(HarbourLeg leg)
    {
        const int Looks = 60, LastLook = 51;
        var nearest = double.PositiveInfinity;
        var seconds = 0.0;
        for (var look = 0; look < LastLook; look++)
        {
            var share = GSine.EaseInOut((double)look / Looks);
            var (x, y) = (IsoX - leg.X.Calculate(share), IsoY - leg.Y.Calculate(share));
            if (double.Hypot(x, y) >= nearest)
                continue;
            (nearest, seconds, _aside) = (double.Hypot(x, y), leg.Seconds * (double)look / Looks, (x, y));
        }
        _asideShare = 1;
        _joining = GTween.Create(this).Prop(Aside, 0, Math.Min(AsideTime, leg.Seconds - seconds), ease: GSine.EaseInOut);
        return seconds;
    }

    private void OnSailToDocksFinished()
    {
        SetState(ShipState.AtDocks);
        SetPosition(Dock!.Berth.X, Dock.Berth.Y);
        Announce(ShipModelEvent.SailingToDocksFinished);
    }

    private void OnSailFromDocksFinished() => Announce(ShipModelEvent.SailingFromDocksFinished);

    private void OnSailingToDepotFinished() => SetState(ShipState.Idle);

    private void StopMoving()
    {
        GTween.Abort(_move);
        GTween.Abort(_fade);
        GTween.Abort(_joining);
        (_move, _fade, _joining) = (null, null, null);
    }
}
