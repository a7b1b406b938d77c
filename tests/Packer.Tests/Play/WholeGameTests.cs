/*
 * Builds the real definitions from the content folder and plays them in two ways. One test follows
 * a fixed tour and checks levels and finished places after its steps; the other lets
 * SensiblePlayer play to the last level and checks its pace. PlayedHarbour throws when a step
 * cannot be paid or done, so mere completion is already part of the proof.
 */
using Ostrel.Game.Definitions;
using Xunit;

namespace Ostrel.Packer.Tests;

/// <summary>Plays the game with nothing but its definitions.</summary>
public sealed class WholeGameTests
{
    private const int Shipyard = 2, Sawmill = 3, Tavern = 6, Pier = 7;

    /// <summary>
    /// Loaded once and shared by the tests, as packing is done anew in LoadWorld; what a game
    /// changes lives in its own PlayedHarbour. If loading fails, Lazy keeps the exception and
    /// throws it again for the next test.
    /// </summary>
    private static readonly Lazy<DefinitionsDatabase> World = new(LoadWorld);

    [Fact]
    public void The_guided_tour_can_be_paid_for_and_levels_rise_where_the_guide_waits_for_them()
    {
        var harbour = new PlayedHarbour(World.Value);
        var first = harbour.Ships[0];
        void Sail(PlayedHarbour.Ship ship, ObjectType kind, int place)
        {
            // Waits until the ship is home and five seconds more. Sailors grow in that time too.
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
        // This contract needs the loads of both ships, which is why it is still open after the
        // first voyage.
        Sail(first, ObjectType.Contractor, 653);
        Assert.False(harbour.IsDone(harbour.Get<ContractorDefinition>(ObjectType.Contractor, 653)));
        Sail(harbour.Ships[1], ObjectType.Contractor, 653);
        Assert.True(harbour.IsDone(harbour.Get<ContractorDefinition>(ObjectType.Contractor, 653)));
        harbour.Build(Pier);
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
    public void A_player_with_some_sense_never_gets_stuck_on_the_way_to_the_last_level()
    {
        const int Minute = 60, Hour = 60 * Minute;
        var harbour = new PlayedHarbour(World.Value);
        var player = new SensiblePlayer(World.Value, harbour);
        // The first level needs an entry before the loop, whose condition looks up the present
        // level.
        Dictionary<int, int> reached = new() { [1] = 0 };
        int longestPause = 0, last = 0;
        // Gives up after 150 hours on one level, so a stuck player ends in a failed assertion and
        // not in an endless loop.
        while (harbour.Level < harbour.LastLevel && harbour.Now - reached[harbour.Level] < 150 * Hour)
        {
            if (player.Act())
            {
                // Only pauses that end within the first two hours count: actions at 600 and 645
                // seconds make a pause of 45.
                if (harbour.Now < 2 * Hour) longestPause = Math.Max(longestPause, harbour.Now - last);
                last = harbour.Now;
            }
            // Has to follow Act, which can raise the level, and come before the condition reads
            // the entry. TryAdd keeps the first time.
            reached.TryAdd(harbour.Level, harbour.Now);
            // Later on people look in now and then.
            harbour.Pass(harbour.Level < 10 ? 15 : harbour.Level < 20 ? Minute : 10 * Minute);
        }
        string story = $"levels reached after minutes: {string.Join(", ", reached.Select(r => $"{r.Key}: {r.Value / Minute}"))}; longest pause {longestPause} s; {player.Story}";
        TestContext.Current.TestOutputHelper?.WriteLine(story);

        // This player never rests and reads no speech: people take about twice as long.
        Assert.True(harbour.Level == harbour.LastLevel, story);
        // Checked after the last level, so that a player stuck early is reported with the story
        // and not by a failed lookup of reached[6].
        Assert.True(longestPause <= 300, story);
        Assert.True(reached[6] is >= 8 * Minute and <= 25 * Minute, story);
        Assert.True(reached[10] is >= 45 * Minute and <= 100 * Minute, story);
        Assert.True(reached[16] >= 3 * Hour, story);
        Assert.True(harbour.BuildingLevel(Tavern) > 0, story);
    }

    private static DefinitionsDatabase LoadWorld()
    {
        // Climbs three folders from the path in Fonts: /r/x/y/fonts would lead to /r/content.
        string content = Path.Combine(Path.GetDirectoryName(Path.GetDirectoryName(Path.GetDirectoryName(SmallContent.Fonts)!)!)!, "content");
        DirectoryInfo folder = Directory.CreateTempSubdirectory("world");
        try
        {
            var errors = new ErrorList();
            var sources = new SourceIndex(content, Path.Combine(folder.FullName, "sources.tsv"));
            var files = new PackedFiles(folder.FullName);
            var cache = new BuildCache(Path.Combine(folder.FullName, "steps"));
            new DefinitionPackager(sources, cache, files, new TextTable(sources.In("texts/").Where(f => f.Name.EndsWith(".tsv", StringComparison.Ordinal)), errors), errors).Pack();
            // Stops at packing errors before an incomplete archive can be loaded.
            Assert.Empty(errors.All);
            // The archive is read into memory in full, so the folder can be deleted afterwards.
            // Single also fails when there is no archive or more than one.
            return DefinitionsDatabase.LoadArchive(File.ReadAllBytes(Directory.EnumerateFiles(Path.Combine(folder.FullName, "hashed_files"), "*.zip").Single()));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
