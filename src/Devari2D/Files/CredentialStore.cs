/*
 * Stores, reads and deletes one secret per name. On Windows a secret goes through Protect into a
 * file of its own in the storage folder; elsewhere a dictionary holds it. Protect serves both
 * directions, encrypting and decrypting, and throws when the system refuses: Read turns that into
 * null, Write lets it reach the caller.
 */
using System.ComponentModel;
using System.Runtime.InteropServices;
using System.Text;

namespace Devari2D;

/// <summary>
/// Keeps secrets such as the login token. Windows encrypts them for the current user; elsewhere they live as long as the program does.
/// </summary>
public static partial class CredentialStore
{
    /// <summary>
    /// Makes the system call fail where it would otherwise show a prompt.
    /// </summary>
    private const int NoUserInterface = 1;

    private static readonly Logger Log = Logger.Of(typeof(CredentialStore));
    private static readonly Dictionary<string, string> Memory = [];

    public static string? Read(string name)
    {
        if (!OperatingSystem.IsWindows())
            return Memory.GetValueOrDefault(name);
        try
        {
            // Damaged bytes, or those of another user, make Protect throw. The caller then gets
            // the same null as for a missing secret; only the log tells the two apart.
            return File.Exists(PathOf(name)) ? Encoding.UTF8.GetString(Protect(File.ReadAllBytes(PathOf(name)), protect: false)) : null;
        }
        catch (Exception error) when (error is IOException or Win32Exception or UnauthorizedAccessException)
        {
            Log.Warn("Stored credential not readable: {0}", error.Message);
            return null;
        }
    }

    public static void Write(string name, string secret)
    {
        if (OperatingSystem.IsWindows())
        {
            GFileSystem.Write(PathOf(name), Protect(Encoding.UTF8.GetBytes(secret), protect: true));
            return;
        }
        // Logged at the first write of a name, and again only after Delete or Forget has removed
        // it.
        if (!Memory.ContainsKey(name))
            Log.Info("This system has no safe place for {0}: it is kept in memory only.", name);
        Memory[name] = secret;
    }

    public static void Delete(string name)
    {
        if (OperatingSystem.IsWindows())
            GFileSystem.Delete(PathOf(name));
        else
            Memory.Remove(name);
    }

    /// <summary>As at the start of the program: only what is stored remains.</summary>
    internal static void Forget() => Memory.Clear();

    /// <summary>
    /// The hash makes a legal file name of 32 characters from any name, even one with slashes.
    /// </summary>
    private static string PathOf(string name) =>
        Path.Combine(GFileSystem.ApplicationStorageDirectory, "credentials", Digest.Md5(name));

    private static unsafe byte[] Protect(byte[] data, bool protect)
    {
        // The system reads through a raw address, so the array must not move during the call.
        fixed (byte* bytes = data)
        {
            var input = new Blob { Size = data.Length, Bytes = (nint)bytes };
            var succeeded = protect
                ? CryptProtectData(in input, null, 0, 0, 0, NoUserInterface, out var output)
                : CryptUnprotectData(in input, 0, 0, 0, 0, NoUserInterface, out output);
            // The exception takes its code from the error that SetLastError kept, so no other such
            // native call may come between.
            if (!succeeded)
                throw new Win32Exception();
            try
            {
                return new ReadOnlySpan<byte>((void*)output.Bytes, output.Size).ToArray();
            }
            finally
            {
                // The system allocated this block and the caller must free it. After decrypting it
                // holds the plain secret, which freeing alone would not wipe; the result was
                // copied out before.
                NativeMemory.Clear((void*)output.Bytes, (nuint)output.Size);
                Marshal.FreeHGlobal(output.Bytes);
            }
        }
    }

    [LibraryImport("crypt32.dll", SetLastError = true, StringMarshalling = StringMarshalling.Utf16)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CryptProtectData(
        in Blob input, string? description, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

    [LibraryImport("crypt32.dll", SetLastError = true)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CryptUnprotectData(
        in Blob input, nint description, nint entropy, nint reserved, nint prompt, int flags, out Blob output);

    /// <summary>
    /// The system fixes this layout: the size first, then the pointer.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Blob
    {
        public int Size;
        public nint Bytes;
    }
}
