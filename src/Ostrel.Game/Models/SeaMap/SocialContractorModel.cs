/*
 * Keeps the contracts of one place in a list and points _current at the one to show; the
 * properties read through it and fall back to fixed values without one. SocialContractsModel feeds
 * rows to AddContractor, which lets UpdateOrder choose anew. Ships carry the id of the contract
 * they left for, so voyage methods look it up by id and not through _current. Setting Done or
 * progress does not move _current: UpdateOrder has to be called for that.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A place where neighbours leave their contracts. It shows one at a time: the open one that begins first.</summary>
public sealed class SocialContractorModel(SocialContractorDefinition definition) : MapLocationModel(definition)
{
    private static readonly Logger Log = Logger.Of<SocialContractorModel>();

    private readonly List<SocialContractorData> _contractors = [];
    /// <summary>
    /// Null until UpdateOrder first meets a contract; from then on it is replaced but not cleared.
    /// </summary>
    private SocialContractorData? _current;

    public override SocialContractorDefinition Definition => (SocialContractorDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.SocialContractor;

    public override int ObjectId => _current?.ObjectId ?? 0;

    /// <summary>Every contract is news of its own.</summary>
    public override int NotifId => ObjectId;

    public override int Sailors => _current?.Sailors ?? 0;

    public override int MaterialKoef => _current?.MaterialKoef ?? 1;

    public override int MaterialId => _current?.MaterialId ?? 0;

    public override bool Done
    {
        // A place without a contract counts as done, because null differs from false. Setting Done
        // there has no effect.
        get => _current?.Done != false;
        set => _current?.Done = value;
    }

    public int Progress => _current?.Progress ?? 0;

    public int GoalProgress => _current?.GoalProgress ?? 0;

    public double RewardAmount => _current?.RewardAmount ?? 1;

    public ObjectType? RewardType => _current is null ? ObjectType.Material : _current.RewardType;

    public int RewardId => _current?.RewardId ?? 1;

    public string? FriendId => _current is null ? "101" : _current.Friend.Id;

    public string Firstname => _current?.Friend.Firstname ?? "John";

    public string? Lastname => _current is null ? "Doe" : _current.Friend.Lastname;

    public string? AvatarUrl => _current is null ? "" : GameContext.SessionData.GetAvatarURL(_current.Friend.FbGameId);

    public int Activate => _current?.Activate ?? 0;

    /// <summary>One of <see cref="SocialContractorType"/>.</summary>
    public string? Type => Definition.Type;

    /// <summary>It stays on the map without an open contract.</summary>
    public bool Enabled => Definition.Enabled && Definition.IsOpen(GameContext.BuildablesModel.GetBuildingByType(BuildingType.Lighthouse)?.LevelDefinition);

    /// <summary>When the server makes the next contract for this place; 0 where it has one time for all.</summary>
    public int NextContract { get; set; }

    /// <summary>When the player finds the next one here: the waiting one begins, or a new one has come.</summary>
    public int NextContractTime =>
        GameContext.SynchronizedTime.Timestamp < Activate ? Activate
        : NextContract > 0 ? NextContract + MapModel.RegenerateGrace
        : GameContext.SocialContracts.RegenerateTime;

    public int TotalContractors => _contractors.Count;

    public bool IsRandomFriend => Type == SocialContractorType.RandomFriend;

    /// <summary>
    /// The last figure is what no ship has brought or is bringing yet: a goal of 500 with 200
    /// delivered and 100 on the way leaves 200. It falls below zero when more is on the way than
    /// needed.
    /// </summary>
    private Delivery Delivery => new(OfSailors: false, MaterialKoef, Sailors, (double)GoalProgress - Progress - ProgressOnTheWay);

    /// <summary>
    /// A contract can be shown before its Activate time, but is not active until then.
    /// </summary>
    public bool HasActiveContract(int now) => TotalContractors != 0 && !Done && now >= Activate;

    public void AddContractor(JsonView data)
    {
        var contract = new SocialContractorData(data);
        // A known id keeps its first entry with the progress made on it; the new row is dropped.
        if (ContractorExist(contract.ObjectId))
            Log.Warn("Double contractor info received.");
        else
            _contractors.Add(contract);
        UpdateOrder();
    }

    /// <summary>Among contracts that begin together the present one stays; when all are done the last one shown does.</summary>
    public void UpdateOrder()
    {
        foreach (var contract in _contractors)
        {
            // The first contract is taken even if done. With a done one shown, an open one for 300
            // replaces it, then one for 200 replaces that; another for 200 does not, as the
            // comparison is strict.
            if (_current is null || (!contract.Done && (_current.Done || contract.Activate < _current.Activate)))
                _current = contract;
        }
        // Done is that of the contract just chosen, so this has to follow the loop. A place that
        // is not enabled stays visible while a contract is open.
        IsHidden = Done && !Enabled;
    }

    public int CountUnconfirmed() => _contractors.Count(static contract => !contract.Done);

    /// <summary>
    /// AddContractor keeps the ids unique, so there is at most one match; null when the id is
    /// unknown.
    /// </summary>
    public SocialContractorData? GetContractor(int objectId) => _contractors.FindLast(contract => contract.ObjectId == objectId);

    public bool ContractorExist(int objectId) => GetContractor(objectId) is not null;

    public int GetSailorsForContractor(int objectId) => GetContractor(objectId)?.Sailors ?? 0;

    /// <summary>
    /// Credits the contract shown. SocialContractsModel comes here when a ship's own contract is
    /// not found.
    /// </summary>
    public override void UpdateProgress(int amount) => _current?.Progress += amount;

    public override bool GetConfirmationPending(int now) => !Done && Progress >= GoalProgress;

    /// <summary>
    /// Loads still at sea count too, and exceeding the goal is enough: 450 delivered and 80 on the
    /// way complete a goal of 500.
    /// </summary>
    public override bool IsFinalProgressOnTheWay() => Progress + ProgressOnTheWay >= GoalProgress;

    /// <summary>
    /// Goes by the contract the ship left for, since the one shown may ask for another material;
    /// that one is used only if the id is unknown.
    /// </summary>
    public override CargoData GoodsAboard(BaseShipData voyage) =>
        new(GetContractor(voyage.SocialContractorId)?.MaterialId ?? MaterialId, voyage.CapacityUsed);

    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(GetSailorsForContractor(ship.SocialContractorId));

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData)
    {
        // Charges by the contract being served, with zeros for an unknown one, while the usability
        // checks below judge by the contract shown.
        var served = GetContractor(ship.SocialContractorId);
        return new Delivery(OfSailors: false, served?.MaterialKoef ?? 0, served?.Sailors ?? 0).ChargeCaptain(ship, captain);
    }

    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => Delivery.IsCaptainUsable(ship, captain, available);

    /// <summary>A neighbour is no contractor to the captains who favour those.</summary>
    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        captain.Def.BonusType != CaptainNewDefinition.FlatCargoBonusForContractors && Delivery.IsCaptainNewUsable(ship, captain, available);

    internal void WriteContracts(Utf8JsonWriter json)
    {
        foreach (var contract in _contractors)
        {
            // Leaving settled contracts out here is what removes them from the saved data.
            if (!contract.IsSettled)
                contract.Write(json, DefId);
        }
    }

    /// <summary>
    /// The ship's contract id goes along so that the load is credited to that contract even if the
    /// place shows another by then.
    /// </summary>
    protected override void Serve(ShipModel ship, bool early) =>
        GameContext.SocialContracts.UpdateContract(UniqueId, ship.CapacityUsed, ship.SocialContractorId);

    protected override int ShareOf(BaseShipData voyage) => voyage.CapacityUsed;
}
