/*
 * Packs the real definitions into a temporary folder, loads them as a DefinitionsDatabase and
 * plays against them through PlayedHarbour. One test follows a fixed tour and checks the level
 * after its steps. The other lets PlainPlayer act every 15 seconds for three hours of game time
 * and checks that its progress is neither too slow nor too fast. Both share the database in World,
 * but each has a harbour of its own.
 */
using System.IO.Compression;
using Ostrel.Game.Definitions;
using Xunit;

namespace Ostrel.Packer.Tests;

/// <summary>Plays the beginning of the game with nothing but its definitions.</summary>
public sealed class FirstHoursTests
{
    /// <summary>
    /// These are the def_ids of the buildings. They must stay above zero, because PlainPlayer uses
    /// the negated number as a second key.
    /// </summary>
    private const int Townhall = 1, Shipyard = 2, Sawmill = 3, Quarry = 5, Tavern = 6, Pier = 7, Storehouse = 8, House = 9;

    /// <summary>
    /// Loaded on first use and then kept, so the packing is done once for both tests and the
    /// player.
    /// </summary>
    private static readonly Lazy<DefinitionsDatabase> World = new(LoadWorld);

    [Fact]
    public void The_guided_tour_can_be_paid_for_and_levels_rise_where_the_guide_waits_for_them()
    {
        var harbour = new PlayedHarbour(World.Value);
        var first = harbour.Ships[0];
        void Sail(PlayedHarbour.Ship ship, ObjectType kind, int place)
        {
            // Waits until the ship is home and 5 seconds more. With Home 100 and Now 80 that is 25
            // seconds; for a ship already home the difference would be negative, so it counts as
            // 0.
            harbour.Pass(Math.Max(0, ship.Home - harbour.Now) + 5);
            harbour.Sail(ship, harbour.Get<MapLocationDefinition>(kind, place));
        }

        Sail(first, ObjectType.Contractor, 652);
        Assert.True(harbour.IsDone(harbour.Get<ContractorDefinition>(ObjectType.Contractor, 652)));
        Sail(first, ObjectType.Upgradeable, 261);
        Assert.Equal(1, harbour.Level);
        harbour.Build(Shipyard);
        Assert.Equal(2, harbour.Level);
        harbour.Buy(2);
        Sail(first, ObjectType.Contractor, 653);
        // One load does not fill this contract. The ship just bought has to bring the rest, which
        // is why the purchase comes first.
        Assert.False(harbour.IsDone(harbour.Get<ContractorDefinition>(ObjectType.Contractor, 653)));
        Sail(harbour.Ships[1], ObjectType.Contractor, 653);
        Assert.True(harbour.IsDone(harbour.Get<ContractorDefinition>(ObjectType.Contractor, 653)));
        harbour.Build(Pier);
        // The pier must not raise the level; that is left to the sawmill.
        Assert.Equal(2, harbour.Level);
        harbour.CollectBoats();
        harbour.Build(Sawmill);
        Assert.Equal(3, harbour.Level);
        harbour.Produce(Sawmill, 1);
        Sail(first, ObjectType.Outpost, 1333);
        Assert.True(harbour.IsDone(harbour.Get<OutpostDefinition>(ObjectType.Outpost, 1333)));
        Assert.Equal(3, harbour.Level);
    }

    [Fact]
    public void Nobody_gets_stuck_in_the_first_hours()
    {
        var harbour = new PlayedHarbour(World.Value);
        var player = new PlainPlayer(harbour);
        Dictionary<int, int> reached = [];
        int longestPause = 0, last = 0;
        while (harbour.Now < 3 * 3600)
        {
            if (player.Act())
            {
                // Pauses are measured from one round with a deed to the next, so they are
                // multiples of 15 seconds.
                longestPause = Math.Max(longestPause, harbour.Now - last);
                last = harbour.Now;
            }
            // TryAdd keeps the first minute at which a level was seen, rounded down.
            reached.TryAdd(harbour.Level, harbour.Now / 60);
            harbour.Pass(15);
        }
        string story = $"levels reached after minutes: {string.Join(", ", reached.Select(r => $"{r.Key}: {r.Value}"))}; longest pause {longestPause} s; {player.Story}";
        TestContext.Current.TestOutputHelper?.WriteLine(story);

        // This player never rests and reads no speech: people take about twice as long.
        Assert.True(longestPause <= 300, story);
        // A level that was never seen counts as 999 minutes and so fails the upper limit.
        Assert.True(reached.GetValueOrDefault(6, 999) is >= 8 and <= 25, story);
        Assert.True(reached.GetValueOrDefault(10, 999) is >= 45 and <= 100, story);
        Assert.True(harbour.Level <= 15, story);
        Assert.True(harbour.BuildingLevel(Tavern) > 0, story);
    }

    private static DefinitionsDatabase LoadWorld()
    {
        // Goes up three folders from the fonts and then into "content". For a/b/c/fonts that would
        // be a/content.
        string content = Path.Combine(Path.GetDirectoryName(Path.GetDirectoryName(Path.GetDirectoryName(SmallContent.Fonts)!)!)!, "content");
        DirectoryInfo folder = Directory.CreateTempSubdirectory("world");
        try
        {
            var errors = new ErrorList();
            var sources = new SourceIndex(content, Path.Combine(folder.FullName, "sources.tsv"));
            var files = new PackedFiles(folder.FullName);
            new DefinitionPackager(sources, files, new TextTable(sources.In("texts/").Where(f => f.Name.EndsWith(".tsv", StringComparison.Ordinal)), errors), errors).Pack();
            // A mistake in the real definitions ends the loading here, before any archive is
            // opened.
            Assert.Empty(errors.All);
            using ZipArchive archive = ZipFile.OpenRead(Directory.EnumerateFiles(Path.Combine(folder.FullName, "hashed_files"), "*.zip").Single());
            // Read copies each entry into memory, so the database does not need the archive
            // afterwards. The archive is closed when the try block ends, before the folder is
            // deleted.
            return DefinitionsDatabase.Load([.. archive.Entries.Select(Read)]);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static KeyValuePair<string, ReadOnlyMemory<byte>> Read(ZipArchiveEntry entry)
    {
        using Stream stream = entry.Open();
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return KeyValuePair.Create(entry.Name, (ReadOnlyMemory<byte>)bytes.ToArray());
    }

    /// <summary>Plays without much thought: sends every ship somewhere useful, keeps the sawmill busy, builds what it can pay.</summary>
    private sealed class PlainPlayer(PlayedHarbour harbour)
    {
        /// <summary>
        /// The order is the order of preference: an earlier plan gets the money first.
        /// </summary>
        private static readonly int[] Plans = [Shipyard, Pier, Sawmill, Townhall, Storehouse, House, Quarry, Tavern];

        /// <summary>
        /// Holds the second at which something is done. The building's number stands for its
        /// production and the negated number for its construction, so 3 and -3 keep the sawmill's
        /// two clocks apart.
        /// </summary>
        private readonly Dictionary<int, int> _busyUntil = [];
        private readonly Dictionary<string, int> _deeds = [];

        public string Story => string.Join(", ", _deeds.Select(d => $"{d.Key} {d.Value}"))
            + $"; berths {harbour.Ships.Count} of {harbour.Berths}, sailors {harbour.Sailors:0}, stock {string.Join(" ", Enumerable.Range(1, 6).Select(m => $"{m}:{harbour.Stock(m):0}"))}, buildings {string.Join(" ", Plans.Select(p => $"{p}:{harbour.BuildingLevel(p)}"))}";

        public bool Act()
        {
            bool acted = false;
            // Counts a deed only after it went through, and notes for the return value that this
            // round was not idle.
            void Do(string deed, Action act)
            {
                act();
                acted = true;
                _deeds[deed] = _deeds.GetValueOrDefault(deed) + 1;
            }
            foreach (PlayedHarbour.Ship ship in harbour.Ships.Where(s => s.Home <= harbour.Now))
            {
                if (Where(ship) is { } place) Do(place.Name!, () => harbour.Sail(ship, place));
            }
            if (IsFree(Pier)) Do("catches", () => _busyUntil[Pier] = harbour.Now + harbour.CollectBoats());
            // A factory starts only if it is built, idle and has enough of every input in stock.
            foreach (int factory in new[] { Sawmill, Quarry }.Where(f => IsFree(f) && harbour.Product(f, 1).Inputs.All(i => harbour.Stock(i.DefId) >= i.Amount)))
            {
                _busyUntil[factory] = harbour.Now + harbour.Product(factory, 1).Time;
                Do("productions", () => harbour.Produce(factory, 1));
            }
            // The filter runs anew for each plan as the loop reaches it, so a later plan is judged
            // by what the earlier ones left over.
            foreach (int plan in Plans.Where(p => harbour.NextLevel(p) is { } next && harbour.CanPay(next.Price) && _busyUntil.GetValueOrDefault(-p) <= harbour.Now))
            {
                // Read before Build, because afterwards NextLevel would speak of the level after
                // that.
                int time = harbour.NextLevel(plan)!.UpgradeTime;
                Do("buildings", () => harbour.Build(plan));
                _busyUntil[-plan] = harbour.Now + time;
            }
            // Takes the highest number from 1 to 20 that the level allows, that costs no gems and
            // can be paid, with fewer than three of its kind in the harbour. Whether a berth is
            // left is asked only afterwards.
            ShipDefinition? ship2 = Enumerable.Range(1, 20).Select(i => harbour.Get<ShipDefinition>(ObjectType.Ship, i))
                .LastOrDefault(s => s.PlayerLevel <= harbour.Level && harbour.Ships.Count(o => o.Definition == s) < 3 && s.GetPrice(1, ShipLevelDefinition.Both, harbour.Level, harbour) is { GemPrice: 0 } p && harbour.CanPay(p));
            if (ship2 is not null && harbour.Ships.Count < harbour.Berths) Do("ships", () => harbour.Buy(ship2.DefId));
            // The ship of the lowest level comes first; one whose upgrade costs gems or too much
            // is passed over.
            if (harbour.Ships.OrderBy(s => s.Level).FirstOrDefault(s => harbour.UpgradePrice(s) is { GemPrice: 0 } price && harbour.CanPay(price)) is { } weakest) Do("ship upgrades", () => harbour.Upgrade(weakest));
            return acted;
        }

        /// <summary>
        /// A building that does not stand yet is never free; one without an entry is free at once.
        /// </summary>
        private bool IsFree(int building) => harbour.BuildingLevel(building) > 0 && _busyUntil.GetValueOrDefault(building) <= harbour.Now;

        private MapLocationDefinition? Where(PlayedHarbour.Ship ship)
        {
            // Nearest places come first, so each choice below prefers the shorter trip.
            IEnumerable<MapLocationDefinition> Reachable(ObjectType kind) => World.Value.GetAll<MapLocationDefinition>(kind).Where(p => harbour.CanSail(ship, p)).OrderBy(p => p.GetTravelTime());
            if (Reachable(ObjectType.Outpost).FirstOrDefault() is { } outpost) return outpost;
            foreach (ContractorDefinition contractor in Reachable(ObjectType.Contractor).Cast<ContractorDefinition>())
            {
                // Goes only with a full load: with a capacity of 20, a stock of 19 is not enough.
                if (harbour.Stock(harbour.Contract(contractor).ObjectiveDefId) >= ship.Capacity) return contractor;
            }
            // Otherwise it fetches what there is least of.
            return Reachable(ObjectType.Upgradeable).Cast<UpgradeableDefiniton>().MinBy(s => harbour.Stock(s.MaterialId) / (s.MaterialId == Material.Coin ? 15 : 1));
        }
    }
}
