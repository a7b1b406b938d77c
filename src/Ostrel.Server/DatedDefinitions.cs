using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Devari2D;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The definitions with the dates of a season: for the game under a name that changes with them, and for the server's own rules.</summary>
internal sealed class DatedDefinitions(string archivePath, bool forTester)
{
    private readonly ConcurrentDictionary<long, Lazy<Edition>> _editions = new();

    public static string ListName(long season) => $"filelist-definitions-{season}.json";

    public DefinitionsDatabase RulesOf(long season) => Of(season).Rules.Value;

    /// <summary>From now on the season's list and archive can be asked for.</summary>
    public void Offer(long season) => _ = Of(season);

    /// <summary>Whoever still needs an older season has it made anew.</summary>
    public void ForgetBefore(long season)
    {
        foreach (var old in _editions.Keys.Where(start => start < season))
            _editions.TryRemove(old, out _);
    }

    /// <summary>The file list of a season or the archive that it names; null for any other name.</summary>
    public ServerAnswer? Get(string name)
    {
        foreach (var (season, edition) in _editions)
        {
            if (name == ListName(season))
                return edition.Value.List;
            if (name == ContentFiles.Folder + edition.Value.Name)
                return new ServerAnswer(200, "application/zip", edition.Value.Archive);
        }
        return null;
    }

    private Edition Of(long season) =>
        _editions.GetOrAdd(season, start => new Lazy<Edition>(() => new Edition(SeasonCalendar.Date(File.ReadAllBytes(archivePath), start, forTester)))).Value;

    private sealed class Edition(byte[] archive)
    {
        public byte[] Archive => archive;

        public string Name { get; } = Convert.ToHexStringLower(SHA256.HashData(archive))[..32] + ".zip";

        public Lazy<DefinitionsDatabase> Rules { get; } = new(() => DefinitionsDatabase.LoadArchive(archive));

        public ServerAnswer List => ServerAnswer.Json(new JsonObject
        {
            ["files"] = new JsonArray(new JsonObject { ["file"] = ContentFiles.Definitions, ["hash"] = Name, ["crc"] = Digest.Crc32(archive) }),
        });
    }
}
