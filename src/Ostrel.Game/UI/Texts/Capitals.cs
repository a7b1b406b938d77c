namespace Ostrel.Game.UI;

public static class Capitals
{
    private const string Accented = "ΆΈΉΊΌΎΏΐΰ", Plain = "ΑΕΗΙΟΥΩΪΫ";

    /// <summary>As a sign painter writes them: Greek capitals carry no accent, and the German sharp s becomes two letters.</summary>
    public static string InCapitals(this string text) =>
        string.Concat(text.ToUpperInvariant().Replace("ß", "SS").Select(letter => Accented.IndexOf(letter) is >= 0 and var index ? Plain[index] : letter));
}
