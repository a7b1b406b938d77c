namespace Ostrel.Game.PreGame;

/// <summary>What the player has answered about the processing of his data.</summary>
public static class DataConsent
{
    private const string Yes = "yes";
    private const string No = "no";
    private const string Agreed = "gdpr_agreed";
    private const string SendYes = "gdpr_yes_send";
    private const string SendNo = "gdpr_no_send";

    /// <summary>He has agreed and is not asked again.</summary>
    public static bool GdprOk => Storage.GetItem(Agreed) == Yes;

    /// <summary>The answer that the account server hears; null before there is one.</summary>
    public static string? AnswerToSend =>
        Storage.GetItem(SendYes) == Yes ? Yes
        : Storage.GetItem(SendNo) == Yes ? No
        : null;

    private static VelmoraAIRStorage Storage => VelmoraAIRStorage.ForAddress("gdpr");

    public static void Store(bool agreed)
    {
        Storage.SetItem(Agreed, agreed ? Yes : No);
        Storage.SetItem(agreed ? SendYes : SendNo, Yes);
    }
}
