/*
 * Models one map location whose contracts ships fill one after the other. BeginContract hands the
 * player's present figures to SetContract, which also restores saved rows and works out the goal.
 * Deliveries arrive through Serve, which goes by way of ContractorsModel.UpdateContract back to
 * UpdateProgress. Reaching the goal only makes the contract ready to confirm;
 * ContractorsModel.ConfirmContract then begins the next one or sets Done. Static contracts take
 * goal and rewards from the definition, while others are scaled by the player figures stored with
 * the contract.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>Hands out a chain of contracts, each for an amount of one material or of sailors.</summary>
public sealed class ContractorModel(ContractorDefinition definition) : MapLocationModel(definition)
{
    /// <summary>
    /// Replaced only by SetContract. The first value relies on the definition having a contract,
    /// which ContractorsModel makes sure of through TotalContractsCounted before it creates a
    /// model.
    /// </summary>
    private ContractDefinition _contract = definition.GetContract()!;
    /// <summary>
    /// Null until somebody asks for the property. Pay and Write read this field instead, so that
    /// they do not create an empty chest.
    /// </summary>
    private ChestRewardProvider? _chestRewardProvider;

    /// <summary>The measure of a generated contract's goal and rewards.</summary>
    private int _difficulty;

    public override ContractorDefinition Definition => (ContractorDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Contractor;

    public override ObjectType? ObjectiveType => _contract.ObjectiveTypeId;

    public override int MaterialKoef => _contract.MaterialKoef;

    public override int MaterialId => ObjectiveDefId;

    public int ObjectiveDefId => _contract.ObjectiveDefId;

    public string? TextLoc => _contract.TextLoc;

    public string? ContractorLoc => Definition.ContractorLoc;

    public string? FinalRewardLoc => Definition.FinalRewardLoc;

    public override string? CompletedLoc => FinalRewardLoc;

    public string? Picture => Definition.Picture;

    public int TotalContracts => Definition.TotalContracts;

    /// <summary>Counted from 1.</summary>
    public int ContractId { get; private set; } = 1;

    public int Progress { get; private set; }

    public int GoalProgress { get; private set; }

    /// <summary>The level for which the contract was sized; the next three belong to it.</summary>
    public int PlayerLevel { get; set; }

    public double XpNext { get; private set; }

    public int MedianCapacity { get; private set; }

    public int MedianCrew { get; private set; }

    /// <summary>
    /// True only when the whole chain is done, and judged by the first final reward alone.
    /// </summary>
    public bool IsChestReward => Done && (FirstFinalReward?.ObjectType == ObjectType.Chest || FirstFinalReward?.ObjectType == ObjectType.Chestset);

    public bool IsDestinationReward => Done && FirstFinalReward?.ObjectType == ObjectType.Upgradeable;

    /// <summary>The chest at the end of the chain. The server fills it.</summary>
    public ChestRewardProvider ChestRewardProvider
    {
        // Built on first use and kept until Dispose, so that contents and waiting listeners stay
        // with one object. Only the look is set here; the contents come through
        // ContractorsModel.UpdateContractor.
        get
        {
            if (_chestRewardProvider is null)
            {
                _chestRewardProvider = new ChestRewardProvider();
                if (FirstFinalReward is { ObjectType: { } type } chest)
                    _chestRewardProvider.SetUIFromDef(chest.ObjectDefId, type);
            }
            return _chestRewardProvider;
        }
    }

    /// <summary>No ship has been sent to it. A new season sets an event's place back, but a ship of the last one may still need it.</summary>
    internal bool IsUntouched => ContractId == 1 && Progress == 0 && !Done && !GameContext.VesselsModel.HasShipFor(this);

    /// <summary>
    /// A gap in the definitions ends the chain too: with a total of 5 but no contract 4, contract 3
    /// is the last. This keeps ConfirmContract from asking SetContract for an id that it would
    /// throw on.
    /// </summary>
    internal bool IsLastContract => ContractId >= TotalContracts || Definition.GetContract(ContractId + 1) is null;

    /// <summary>
    /// The last contract pays its own rewards, those of the chain and whatever the chest is known
    /// to hold. A chest without contents yet adds nothing.
    /// </summary>
    protected override IReadOnlyList<IReward> Pay => IsLastContract
        ? [.. GenerateRewards(isFinal: false), .. GenerateRewards(isFinal: true), .. _chestRewardProvider?.Rewards ?? []]
        : GenerateRewards(isFinal: false);

    protected override IReadOnlyList<IReward> Given => Amount(ObjectiveType, MaterialId, Progress + ProgressOnTheWay);

    private RewardDefinition? FirstFinalReward => Definition.FinalRewards is [var first, ..] ? first : null;

    private bool IsStatic => Definition.Type == ContractorDefinition.Static;

    /// <summary>
    /// Casting the goal makes the whole subtraction run in double. With a goal of 300, 120
    /// delivered and 100 under way, 80 remain; the result is negative when more is under way than
    /// was asked for.
    /// </summary>
    private Delivery Delivery => new(ObjectiveType == ObjectType.Sailor, MaterialKoef, Sailors, (double)GoalProgress - Progress - ProgressOnTheWay);

    public void SetContract(int contractId, int progress, bool done, int playerLevel, double xpNext, int medianCapacity, int medianCrew)
    {
        // An unknown id throws before any state has changed. The contract must be set first, since
        // ObjectiveType below reads it.
        _contract = Definition.GetContract(contractId) ?? throw new ArgumentOutOfRangeException(nameof(contractId));
        (ContractId, Progress, Done) = (contractId, progress, done);
        (PlayerLevel, XpNext, MedianCapacity, MedianCrew) = (playerLevel, xpNext, medianCapacity, medianCrew);
        if (IsStatic)
        {
            GoalProgress = _contract.GoalProgress;
            return;
        }
        var median = ObjectiveType == ObjectType.Sailor ? medianCrew : medianCapacity;
        // A median of 250 and a Difficulty of 30 give 75. Without a fixed Amount, a Bonus of 4
        // then makes a goal of 300, before rounding to the contract's Round.
        _difficulty = (int)Math.Ceiling(median / 100.0 * _contract.Difficulty);
        var goal = _contract.Amount > 0 ? _contract.Amount : (double)_difficulty * _contract.Bonus;
        // The cap comes before the cast, because the goal is reckoned in double and may exceed an
        // int.
        GoalProgress = (int)Math.Min(int.MaxValue, RoundUp(goal, _contract.Round));
    }

    /// <summary>Begins a contract, sized for the player as he is now.</summary>
    public void BeginContract(int contractId)
    {
        var player = GameContext.PlayerModel;
        SetContract(contractId, 0, false, player.Level, player.XpNext, player.MedianCapacity, player.MedianCrew);
    }

    /// <summary>The rewards of the present contract, or those of the whole chain.</summary>
    public IReadOnlyList<IReward> GenerateRewards(bool isFinal) => GameContext.PlayerModel.Earns(
    [
        .. (isFinal ? Definition.FinalRewards : _contract.Rewards)
            .Where(reward => reward.IsForLevel(PlayerLevel))
            .Select(reward => new ContractorRewardData(
                reward.ObjectType,
                reward.ObjectDefId,
                IsStatic || isFinal ? reward.GetAmount(PlayerLevel, GameContext.PlayerFigures) : GeneratedAmount(reward))),
    ]);

    public override void Write(Utf8JsonWriter json)
    {
        // XpNext and the two medians are not written. ContractorsModel.ReadContractor looks them
        // up again by the saved player level.
        base.Write(json);
        json.WriteNumber("quest_id", ContractId);
        json.WriteNumber("progress", Progress);
        json.WriteFlag("done", Done);
        json.WriteNumber("player_level", PlayerLevel);
        json.WriteRewards("final_reward", _chestRewardProvider?.Rewards);
    }

    /// <summary>
    /// Progress is not cut off at the goal, which is why the tests below use &gt;= and not
    /// equality.
    /// </summary>
    public override void UpdateProgress(int amount) => Progress += amount;

    public override bool GetConfirmationPending(int now) => !Done && Progress >= GoalProgress;

    public override bool IsFinalProgressOnTheWay() => Progress + ProgressOnTheWay >= GoalProgress;

    public override CargoData GoodsAboard(BaseShipData voyage) =>
        ObjectiveType == ObjectType.Material ? new(MaterialId, voyage.CapacityUsed) : default;

    public override VoyageFigures? FiguresFor(ShipModel ship) => new VoyageFigures(Sailors);

    public override bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData)
    {
        // The chain may have moved on while the ship was away, so the objective is that of the
        // contract it was sent for. Remaining is left out because Delivery.ChargeCaptain does not
        // read it.
        var sentFor = shipData.MapLocationLevel;
        return OlderCaptainsServe
            && new Delivery(Definition.GetObjectiveTypeId(sentFor) == ObjectType.Sailor, Definition.GetMaterialKoef(sentFor), Sailors).ChargeCaptain(ship, captain);
    }

    public override bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) => Delivery.IsCaptainUsable(ship, captain, available);

    public override bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        Delivery.IsCaptainNewUsable(ship, captain, available);

    public override void Dispose()
    {
        _chestRewardProvider?.Dispose();
        _chestRewardProvider = null;
        base.Dispose();
    }

    /// <summary>
    /// Goes through the model instead of calling UpdateProgress directly, so that ContractUpdated
    /// is dispatched. The ship must still have its voyage data.
    /// </summary>
    protected override void Serve(ShipModel ship, bool early) => GameContext.ContractorsModel.UpdateContract(UniqueId, ShareOf(ship.Data!));

    /// <summary>
    /// Judged by the contract id stored in the voyage, not by the present contract.
    /// </summary>
    protected override int ShareOf(BaseShipData voyage) =>
        Definition.GetObjectiveTypeId(voyage.MapLocationLevel) == ObjectType.Sailor ? voyage.SailorsUsed : voyage.CapacityUsed;

    /// <summary>
    /// A step of zero or less means no rounding.
    /// </summary>
    private static double RoundUp(double value, int step) => step > 0 ? Utils.FroundTo(value, step) : value;

    private double GeneratedAmount(RewardDefinition reward)
    {
        // XpPct counts thousandths: 125 of an XpNext of 2000 gives 250. Other rewards use their
        // stated amount if it is at least 1, else difficulty times Bonus, so 75 and 2 give 150.
        var amount = reward.ObjectType == ObjectType.Xp
            ? Math.Floor(XpNext * (reward.XpPct / 1000.0))
            : reward.GetAmount(PlayerLevel, GameContext.PlayerFigures) is >= 1 and var stated ? stated : (double)_difficulty * reward.Bonus;
        return RoundUp(amount, reward.Round);
    }
}

/// <summary>
/// The amount stays a double, since a generated one is not capped to the int range as a contract's
/// goal is.
/// </summary>
public sealed class ContractorRewardData(ObjectType? objectType, int defId, double amount) : IReward
{
    public ObjectType? ObjectType { get; } = objectType;

    public int DefId { get; } = defId;

    public double Amount { get; } = amount;

    public int BonusAmount { get; set; }

    public string? SourceType => null;
}
