using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Devari2D;

namespace Ostrel.Server;

/// <summary>The definitions with the dates of the present season, under a name that changes with them.</summary>
internal sealed class DatedDefinitions(string archivePath, ServerClock clock)
{
    private readonly Lock _lock = new();
    private long _season = -1;
    private string _name = "";
    private byte[] _archive = [];
    private ServerAnswer _list = ServerAnswer.Ok;

    /// <summary>A file list with the one entry. The game asks for it at every start.</summary>
    public ServerAnswer GetList()
    {
        lock (_lock)
        {
            if (SeasonCalendar.StartOf(clock.Now) is var season && season != _season)
                Prepare(season);
            return _list;
        }
    }

    /// <summary>Null when the name is another one.</summary>
    public ServerAnswer? Get(string name)
    {
        lock (_lock)
            return name == _name ? new ServerAnswer(200, "application/zip", _archive) : null;
    }

    private void Prepare(long season)
    {
        _season = season;
        _archive = SeasonCalendar.Date(File.ReadAllBytes(archivePath), season);
        _name = Convert.ToHexStringLower(SHA256.HashData(_archive))[..32] + ".zip";
        var entry = new JsonObject { ["file"] = ContentFiles.Definitions, ["hash"] = _name, ["crc"] = Digest.Crc32(_archive) };
        _list = ServerAnswer.Json(new JsonObject { ["files"] = new JsonArray(entry) });
    }
}
