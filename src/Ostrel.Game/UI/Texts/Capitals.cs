namespace Ostrel.Game.UI;

public static class Capitals
{
    private const string Accented = "ΆΈΉΊΌΎΏΐΰ", Plain = "ΑΕΗΙΟΥΩΪΫ";

    /// <summary>
    /// As a sign painter writes them: the German sharp s becomes two letters, and Greek capitals carry no accent. Where it kept two
    /// vowels apart, as in "γάιδαρος", two dots do so now. Only "ή", the word for "or", keeps it.
    /// </summary>
    public static string InCapitals(this string text)
    {
        var letters = text.ToUpperInvariant().Replace("ß", "SS").ToCharArray();
        var apart = false;
        for (var i = 0; i < letters.Length; i++)
        {
            var index = Accented.IndexOf(letters[i]);
            if (index >= 0 && !IsOr(letters, i))
                letters[i] = Plain[index];
            else if (apart && letters[i] is 'Ι' or 'Υ')
                letters[i] = letters[i] == 'Ι' ? 'Ϊ' : 'Ϋ';
            apart = index >= 0;
        }
        return new string(letters);
    }

    private static bool IsOr(char[] letters, int at) =>
        letters[at] == 'Ή' && (at == 0 || !char.IsLetter(letters[at - 1])) && (at + 1 == letters.Length || !char.IsLetter(letters[at + 1]));
}
