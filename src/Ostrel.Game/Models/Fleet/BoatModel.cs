namespace Ostrel.Game.Models;

public enum BoatState
{
    Idle,
    Fishing,
}

/// <summary>A fishing boat. Once started it makes a run of several turns: out, a wait at the fishing ground, and back with a catch.</summary>
public sealed class BoatModel(BoatDefinition definition, int level, BoatDock dock, int objectId)
    : ContextEventDispatcher, IInteractable, IDisposable
{
    /// <summary>Seconds between mooring and fishing ground.</summary>
    public const int OneWayTime = 4;

    private BoatLevelDefinition _level = LevelOf(definition, level);
    private GTweenStep? _leg;

    /// <summary>When the present turn began, or the last one ended.</summary>
    private int _turnStart = Now;

    public int ObjectId { get; } = objectId;

    public BoatState State { get; private set; }

    public int StartTime { get; private set; }

    public int TurnsLeft { get; private set; }

    /// <summary>The turns left by the clock, as of the last return.</summary>
    public int TurnsLeftDebug { get; private set; }

    public double IsoX
    {
        get;
        set => (LastIsoX, field) = (field, value);
    }

    public double IsoY
    {
        get;
        set => (LastIsoY, field) = (field, value);
    }

    /// <summary>Where it was before its last step: the view turns it by that.</summary>
    public double LastIsoX { get; private set; }

    /// <inheritdoc cref="LastIsoX"/>
    public double LastIsoY { get; private set; }

    public bool IsIdle => State == BoatState.Idle;

    public int DefId => definition.DefId;

    public BoatLevelDefinition LevelDefinition => _level;

    public int Level => _level.LevelId;

    public int TurnTime => _level.TurnTime;

    /// <summary>When a boat that is out will rest: a claim starts the count of its turns anew, but not the one that it is on.</summary>
    public int RunEnd => _turnStart + TurnsLeft * TurnTime;

    public int TurnsCount => _level.TurnsCount;

    public int OutputId => _level.OutputId;

    public int OutputAmount => _level.OutputAmount;

    public string? ModelName => _level.ModelName;

    public int Mass => _level.Mass;

    public string? Texture => definition.Texture;

    public GVector3D MaxBounds => definition.MaxBounds;

    public IReadOnlyList<ParticleData> Particles => BoatDefinition.Particles;

    public double Scale => 1;

    public Vector2D DockPosition => dock.PathTo.Start;

    public int DockRotation => dock.DockRotation;

    public int SpotRotation => dock.SpotRotation;

    public ObjectType ObjectType => ObjectType.Boat;

    public GRectangle Bounds => new(IsoX - 40, IsoY - 65, 80, 65);

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>Starts a run, or takes one up that began earlier.</summary>
    public void SetForSail(int timenow, int startTime)
    {
        StartTime = startTime;
        SetAtDocks();
        SetState(BoatState.Fishing);
        var (turnsDone, intoTurn) = Math.DivRem(Math.Max(timenow - startTime, 0), TurnTime);
        TurnsLeft = TurnsCount - turnsDone;
        _turnStart = timenow - intoTurn;
        if (intoTurn < OneWayTime)
        {
            ToFishingSpot(intoTurn);
            return;
        }
        StandAt(dock.PathTo.End);
        ToDockingSpot(intoTurn);
        DispatchEvent(new BoatModelEvent(BoatModelEvent.AtFishingSpot));
    }

    /// <summary>Moors a boat whose run is over.</summary>
    public void RestAfterRun(int startTime)
    {
        // A level that came since makes the turns longer than those of that run.
        _turnStart = Math.Min(startTime + TurnsCount * TurnTime, Now);
        SetAtDocks();
    }

    public void SetLevel(int value)
    {
        _level = LevelOf(definition, value);
        DispatchEvent(new BoatModelEvent(BoatModelEvent.LevelUp));
    }

    public void SetState(BoatState newState)
    {
        State = newState;
        DispatchEvent(new BoatModelEvent(BoatModelEvent.StateChanged));
    }

    public void SetAtDocks() => StandAt(DockPosition);

    public void ResetTurns(int timenow = 0) => (StartTime, TurnsLeft) = (timenow, TurnsCount);

    /// <summary>The turns of a run at some level that lie behind it; all of them while it rests.</summary>
    internal int TurnsDone(BoatLevelDefinition level) => IsIdle ? level.TurnsCount : level.TurnsCount - TurnsLeft;

    /// <summary>
    /// When a run at some level must have begun to be where this one is. A claim or a new level start the count anew in the middle of
    /// a turn, so <see cref="StartTime"/> would not give back the catches that have been made since.
    /// </summary>
    internal int RunStart(BoatLevelDefinition level) => _turnStart - TurnsDone(level) * level.TurnTime;

    public void Dispose()
    {
        GTween.Abort(_leg);
        _leg = null;
    }

    private static BoatLevelDefinition LevelOf(BoatDefinition definition, int level) =>
        definition.GetLevelDefinition(Math.Clamp(level, 1, definition.Levels.Count))!;

    private void ToFishingSpot(int currentTurnTime = 0) => Sail(dock.PathTo, -currentTurnTime, OnFishingSpotArrival);

    private void ToDockingSpot(int currentTurnTime = OneWayTime)
    {
        var fishing = Math.Max(TurnTime - 2 * OneWayTime, 0);
        Sail(dock.PathFrom, OneWayTime + fishing - currentTurnTime, OnDockingSpotArrival);
    }

    /// <param name="wait">Seconds before it sets out; below 0 it is that far on its way.</param>
    private void Sail(HarbourLeg leg, int wait, Action arrive)
    {
        GTween.Abort(_leg);
        _leg = GTween.Create(this).Delay(wait)
            .PropC<BoatModel>(static boat => boat.IsoX, static (boat, x) => boat.IsoX = x, leg.X, leg.Seconds, ease: GQuad.EaseInOut)
            .PropC<BoatModel>(static boat => boat.IsoY, static (boat, y) => boat.IsoY = y, leg.Y, leg.Seconds, ease: GQuad.EaseInOut)
            .OnComplete(arrive);
    }

    private void OnFishingSpotArrival()
    {
        StandAt(dock.PathTo.End);
        ToDockingSpot();
        DispatchEvent(new BoatModelEvent(BoatModelEvent.AtFishingSpot));
    }

    private void OnDockingSpotArrival()
    {
        StandAt(dock.PathFrom.End);
        var before = TurnsLeftDebug;
        TurnsLeft--;
        TurnsLeftDebug = TurnsCount - (Now + 1 - StartTime) / TurnTime;
        _turnStart = Math.Min(_turnStart + TurnTime, Now);
        if (TurnsLeft < 1)
            SetState(BoatState.Idle);
        else
            ToFishingSpot();
        DispatchEvent(new BoatModelEvent(BoatModelEvent.AtDockingSpot) { TurnsPassed = before - TurnsLeftDebug });
    }

    private void StandAt(Vector2D spot)
    {
        (IsoX, IsoY) = spot;
        (LastIsoX, LastIsoY) = spot;
    }
}
