namespace Ostrel.Game.Commands;

/// <summary>What became of a press on a price in gems.</summary>
public enum GemAnswer
{
    NothingToBuy,
    TooFewGems,

    /// <summary>The question stands; the purchase comes later or never.</summary>
    Asked,
    Bought,
}

/// <param name="Origin">Where the purchase began, for the statistics.</param>
public sealed record OutOfGemsData(int GemsNeeded, string? Origin = null);

/// <param name="What">The player pays for this, in his language.</param>
/// <param name="Price">What it costs by now; 0 when there is nothing left to buy.</param>
/// <param name="Confirm">Pays no more than he has read.</param>
/// <param name="Terms">The code of a sentence about the price that says what the gems save him; null where he can pay with nothing else.</param>
public sealed record GemPaymentData(Func<string> What, Func<int> Price, Func<int, GemAnswer> Confirm, string? Terms = null);

/// <summary>The one road of gems: enough of them, the player's yes if he wants to be asked, and then the purchase.</summary>
public static class GemPurchase
{
    /// <summary>Terms of a thing that has a price in goods too: these stay with the player.</summary>
    public const string InPlaceOfGoods = "GEMS_FOR_GOODS";

    /// <summary>The same for work that takes its time when it is paid with goods, and none for gems.</summary>
    public const string InPlaceOfGoodsAndTime = "GEMS_FOR_GOODS_AND_TIME";

    /// <summary>For the end of a wait.</summary>
    public static string NoMoreWaiting(string? nameLoc) => "GEMS_WAIT".Localized(nameLoc.Localized());

    /// <summary>For the next level of a thing.</summary>
    public static string NextLevel(string? nameLoc, int level) => "SPLOG018".Localized(nameLoc.Localized(), level);

    /// <inheritdoc cref="Ask(Func{string}, string, Func{int}, Action{int}, UIView?, string?, string?)"/>
    public static GemAnswer Ask(
        string what, string origin, Func<int> price, Action<int> buy, UIView? outOfGems = null, string? terms = null, string? sound = null) =>
        Ask(() => what, origin, price, buy, outOfGems, terms, sound);

    /// <param name="what">Tells the player what he pays for, in his language. Asked anew as long as the question stands, like the price.</param>
    /// <param name="origin">Where the purchase began, for the statistics.</param>
    /// <param name="price">
    /// Asked now and again at the confirmation, which may come minutes later. It answers 0 when there is nothing left to buy.
    /// </param>
    /// <param name="buy">Takes the gems it is told, never more than the player agreed to. It runs once at most.</param>
    /// <param name="outOfGems">Another layout of the window that says how many are missing.</param>
    /// <param name="terms">What the gems save him, where he could pay with goods too.</param>
    /// <param name="sound">The effect that is heard as he buys, and not while he is only asked.</param>
    public static GemAnswer Ask(
        Func<string> what, string origin, Func<int> price, Action<int> buy, UIView? outOfGems = null, string? terms = null, string? sound = null)
    {
        return Try(agreed: GameContext.GameSettings.GemConfirmation ? 0 : int.MaxValue);

        GemAnswer Try(int agreed)
        {
            var gems = price();
            if (gems < 1)
                return GemAnswer.NothingToBuy;
            // Rounded up: the commands refuse what is short by a fraction too.
            var missing = (int)Math.Ceiling(gems - GameContext.MaterialModel.Gems);
            if (missing > 0)
            {
                GameContext.UI.Show(outOfGems ?? UIView.OutOfGems, UILayerType.Popup, new OutOfGemsData(missing, origin));
                return GemAnswer.TooFewGems;
            }
            if (gems > agreed)
            {
                GameContext.UI.Show(GameContext.PlayerModel.GemPaymentConfirmID, UILayerType.Alert, new GemPaymentData(what, price, Try, terms));
                return GemAnswer.Asked;
            }
            if (sound is not null)
                GameContext.SoundService?.PlayFx(sound);
            buy(gems);
            return GemAnswer.Bought;
        }
    }
}
