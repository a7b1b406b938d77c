using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>
/// Pays rewards of every kind. What waits for its window is held until that shows it. It is saved with the city, and comes as a
/// present at the next login if the game ends before.
/// </summary>
public sealed class PendingRewards
{
    private readonly List<(object Claim, IReward Reward, RewardTerms Terms)> _held = [];

    /// <summary>What a reward is paid in: whoever can't rise any more gets a coin for each point of experience, also of what was promised before.</summary>
    public static (ObjectType? Type, int DefId) PaidIn(ObjectType? type, int defId) =>
        type == ObjectType.Xp && GameContext.PlayerModel.IsAtLastLevel ? (ObjectType.Material, Material.Coin) : (type, defId);

    /// <summary>Books a gain or a cost of a material, of sailors or of experience; false for any other kind.</summary>
    public static bool Book(ObjectType? objectType, int defId, double amount)
    {
        (objectType, defId) = PaidIn(objectType, defId);
        if (objectType == ObjectType.Material)
            GameContext.MaterialModel.AddMaterialPlayer(defId, amount);
        else if (objectType == ObjectType.Sailor)
            GameContext.SailorsModel.AddSailors(amount);
        else if (objectType == ObjectType.Xp)
            GameContext.PlayerModel.UpdateXp(amount);
        else
            return false;
        return true;
    }

    /// <summary>Pays at once. What the player has no use for, and what has no definition, is left out.</summary>
    public static void Pay(IEnumerable<IReward> rewards, RewardTerms terms)
    {
        foreach (var reward in rewards)
            Pay(reward, terms);
    }

    /// <summary>To be called where the claim is used up. The same claim again replaces its rewards.</summary>
    /// <param name="claim">Anything that the paying command will have in hand too; compared by <see cref="object.Equals(object)"/>.</param>
    public void Hold(object claim, IEnumerable<IReward> rewards, RewardTerms terms)
    {
        Forget(claim);
        _held.AddRange(rewards.Where(static reward => reward.ObjectType is not null).Select(reward => (claim, reward, terms)));
    }

    /// <summary>Holds what a chest contains until <see cref="Pay(object)"/> gets this very list.</summary>
    public void HoldChest(IReadOnlyList<IReward> contents) =>
        Hold(contents, contents, new RewardTerms(SourceType.ItemsOffer, GameContext.PlayerModel.Level));

    /// <summary>Pays what is held for the claim, once: false when there is nothing any more.</summary>
    public bool Pay(object claim)
    {
        var due = _held.FindAll(one => one.Claim.Equals(claim));
        Forget(claim);
        foreach (var (_, reward, terms) in due)
            Pay(reward, terms);
        return due.Count > 0;
    }

    /// <summary>The rows of a list, in the shape of pushed items.</summary>
    public void WriteRows(Utf8JsonWriter json)
    {
        foreach (var (_, reward, terms) in _held)
            WriteRow(json, reward, terms.ShipLevel ?? 0);
    }

    /// <param name="until">The player can still take it himself until then.</param>
    internal static void WriteRow(Utf8JsonWriter json, IReward reward, int shipLevel, int until = 0)
    {
        json.WriteStartObject();
        json.WriteString("type", $"{reward.ObjectType}");
        json.WriteNumber("id", reward.DefId);
        json.WriteNumber("amount", reward.Amount);
        json.WriteNumber("bonus_amount", reward.BonusAmount);
        json.WriteNumber("player_level", shipLevel);
        if (reward is PushItemData present)
        {
            json.WriteString("title_loc", present.TitleLoc);
            json.WriteString("flavour_loc", present.FlavourLoc);
        }
        json.WriteNumber(SaveKeys.Until, until);
        json.WriteEndObject();
    }

    private static void Pay(IReward reward, RewardTerms terms)
    {
        if (Book(reward.ObjectType, reward.DefId, reward.Amount))
            return;
        for (var left = terms.ByAmount ? (int)reward.Amount : 1; left > 0; left--)
        {
            if (reward.ObjectType == ObjectType.Ship ? AddShip(reward, terms) : reward.ObjectType == ObjectType.Captain && AddCaptain(reward, terms))
                Ledger.Note($"{reward.ObjectType} {reward.DefId}");
        }
    }

    private static bool AddShip(IReward reward, RewardTerms terms)
    {
        if (GameContext.VesselsModel.AddShip(reward.DefId, terms.Source ?? reward.SourceType) is not { } ship)
            return false;
        ship.FidLevel = terms.ShipLevel ?? ship.FidLevel;
        return true;
    }

    private static bool AddCaptain(IReward reward, RewardTerms terms) => GameContext.CaptainsModel.AddCaptain(
        reward.DefId, terms.Source is null ? reward.SourceType : SourceType.Reward, bonusAmount: reward.BonusAmount) is not null;

    private void Forget(object claim) => _held.RemoveAll(one => one.Claim.Equals(claim));
}
