/*
 * Turns a password into a salted PBKDF2 hash, and checks a later one by hashing it again with the
 * kept salt.
 */
using System.Security.Cryptography;

namespace Ostrel.Server;

/// <summary>An e-mail address that leads to a player. The password itself is never kept.</summary>
internal sealed record EmailAccount(string Address, int PlayerId, byte[] Salt, byte[] PasswordHash)
{
    /// <summary>
    /// Not kept in the record: after a change here, hashes made before no longer match.
    /// </summary>
    private const int Rounds = 210_000;

    public static EmailAccount Create(string address, int playerId, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return new EmailAccount(address, playerId, salt, Hash(password, salt));
    }

    public bool Accepts(string password) => CryptographicOperations.FixedTimeEquals(Hash(password, Salt), PasswordHash);

    private static byte[] Hash(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA512, 32);
}
