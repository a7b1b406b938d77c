using System.Text;
using Xunit;

namespace Ostrel.Packer.Tests;

public sealed class DefinitionPackagerTests : IDisposable
{
    private readonly SmallContent _content = new();

    /// <summary>
    /// Runs before each row. Rows that write material.json themselves replace this record.
    /// </summary>
    public DefinitionPackagerTests() =>
        _content.Write("definitions/material.json", """{"items": {"item": [{"def_id": 4, "texture": "gem", "name_loc": "BUY"}]}}""");

    /// <summary>
    /// Material 4 exists and 5 does not, so a row with id 4 can fail only for its kind or its
    /// spelling. The last two rows fail as JSON, so their messages name no record.
    /// </summary>
    [Theory]
    [InlineData("""{"def_id": 1, "xp": 50, "rewards": {"reward": [{"type": "material", "id": 5}]}}""", "levelup.json(2): error definition: record 1: id: there is no material 5")]
    [InlineData("""{"def_id": 1, "rewards": {"reward": [{"type": "materials", "id": 4}]}}""", "record 1: id: \"materials\" is no kind of thing")]
    [InlineData("""{"def_id": 1, "rewards": {"reward": [{"type": "material", "id": "4a"}]}}""", "record 1: id: there is no material 4a")]
    [InlineData("""{"def_id": "one"}""", "\"one\" is no number of a record")]
    [InlineData("""{"def_id": 1, "xps": 50}""", "record 1: the game reads no key \"xps\" here")]
    [InlineData("""{"def_id": 1, "rewards": {"rewards": []}}""", "record 1: the game reads no list \"rewards.rewards\"")]
    [InlineData("""{"xp": 50}""", "the key \"def_id\" is missing")]
    [InlineData("""{"def_id": 1}, {"def_id": 1}""", "the record 1 is there twice")]
    [InlineData("""{"def_id": 1, "xp": 50, "xp": 60}""", "levelup.json(2): error definition: \"xp\" is written twice")]
    [InlineData("""{"def_id": 1,, "xp": 50}""", "levelup.json(2): error definition: ")]
    public void A_record_that_the_game_could_not_use_is_named_with_its_line(string records, string message)
    {
        _content.Write("definitions/levelup.json", "{\"items\": {\"item\": [\n" + records + "\n]}}");
        Assert.Contains(message, _content.Pack());
    }

    [Theory]
    [InlineData("hat", "BUY", "the game reads no such file")]
    [InlineData("boat", "BUY", "the key \"bounds_max\" is missing")]
    [InlineData("material_location", "BUY", "the game reads no key \"name_loc\" here")]
    [InlineData("supplier", "SELL", "name_loc: there is no text \"SELL\"")]
    public void Files_keys_and_texts_are_those_that_the_game_knows(string file, string text, string message)
    {
        // Three braces mark an inserted value, so the JSON's own pairs of closing braces stay
        // plain text.
        _content.Write($"definitions/{file}.json", $$$"""{"items": {"item": [{"def_id": 1, "name_loc": "{{{text}}}"}]}}""");
        Assert.Contains(message, _content.Pack());
    }

    /// <summary>
    /// What a value must name depends on the file and, in settings, on the key beside it. The row
    /// with "4" is the counterpart that must pack, since material 4 exists. The range "4-3" is
    /// refused because it runs backwards.
    /// </summary>
    [Theory]
    [InlineData("material", """{"def_id": 1, "texture": "soup"}""", "material.json(1): error definition: record 1: texture: there is no icon \"soup\"")]
    [InlineData("supplier", """{"def_id": 1, "texture": "atlantis"}""", "record 1: texture: there is no texture/mapLocation/mobile/atlantis.pngq")]
    [InlineData("particle", """{"def_id": 1, "data": "glitter,dust"}""", "record 1: data: there is no art/atlas/particles_new/glitter.png")]
    [InlineData("settings", """{"def_id": 1, "pairs": {"pair": [{"key": "tilemap_embark_background", "value": "quay"}]}}""", "record 1: value: there is no texture/ui/mobile/quay.pngq")]
    [InlineData("settings", """{"def_id": 1, "pairs": {"pair": [{"key": "always_show_materials", "value": "4"}]}}""", "content:")]
    [InlineData("buildarea", """{"def_id": 1, "blocked_tiles": "4-3,7"}""", "\"4-3,7\" are no tiles")]
    [InlineData("achievement", """{"def_id": 1, "name_loc": "BUY", "desc_loc": ""}""", "record 1: desc_loc: it needs a text")]
    public void What_a_record_shows_must_exist(string file, string record, string message)
    {
        _content.Write($"definitions/{file}.json", "{\"items\": {\"item\": [" + record + "]}}");
        Assert.Contains(message, _content.Pack());
    }

    [Theory]
    [InlineData("gem_l", "gem_l")]
    [InlineData("gem", "gem_160")]
    public void An_icon_that_only_a_record_names_is_packed(string named, string packed)
    {
        _content.Write("definitions/material.json", $$$"""{"items": {"item": [{"def_id": 4, "texture": "{{{named}}}"}]}}""");
        Assert.StartsWith("content:", _content.Pack());
        // The quotes are part of the search, so the whole name must match: "gem" becomes
        // "gem_160", while "gem_l" stays as it is.
        Assert.Contains($"\"{packed}\"", Encoding.UTF8.GetString(SmallContent.ReadArchive(_content.ReadHashed("ui/ui-pkg-mobile.zip"), "texture/1_main.xml")), StringComparison.Ordinal);
    }

    [Fact]
    public void Plots_written_as_ranges_are_packed_tile_by_tile()
    {
        _content.Write("definitions/buildarea.json", """{"items": {"item": [{"def_id": 1, "blocked_tiles": "3-4,7-8;9,1"}]}}""");
        // The first number changes slowest: "3-4,7-8" gives 3,7 then 3,8 then 4,7 then 4,8. A
        // single tile such as 9,1 passes through unchanged.
        Assert.Contains("\"3,7;3,8;4,7;4,8;9,1\"", Packed("buildarea.json"), StringComparison.Ordinal);
    }

    [Fact]
    public void What_belongs_to_an_event_ends_with_it_unless_it_says_when()
    {
        const string Nowhere = """ "contractors": "", "upgradeables": "", "dealers": "", "outposts": "", "treasures": "", "global_contractors": "", "crossroads": "", "suppliers": "", "endless_contractors": "" """;
        _content.Write("definitions/event.json", $$$"""{"items": {"item": [{"def_id": 1, "end_time": 100, {{{Nowhere}}}}, {"def_id": 2, "end_time": 200, {{{Nowhere}}}}]}}""");
        _content.Write("definitions/supplier.json", """{"items": {"item": [{"def_id": 1, "event_id": 2}, {"def_id": 2, "event_id": 2, "end_time": 150}, {"def_id": 3}]}}""");
        // Supplier 1 takes the end time 200 from event 2, supplier 2 keeps its own 150, and
        // supplier 3 has no event and gets none.
        Assert.Equal("""{"items":{"item":[{"def_id":1,"event_id":2,"end_time":200},{"def_id":2,"event_id":2,"end_time":150},{"def_id":3}]}}""", Packed("supplier.json"));
        // 3800 is 3600 more than the end time 200 of event 2.
        Assert.Contains("\"sleep_time\":3800", Packed("event.json"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_task_of_the_second_guide_says_only_what_is_different_there()
    {
        const string Speeches = """ "speeches":{"speech":[{"loca":"trigger"}]} """;
        _content.Write("definitions/personal_guide.json", $$$"""{"items": {"item": [{"def_id": 1, "tasks": {"task": [{"id": 1, "type": "SAIL", {{{Speeches}}}}]}}, {"def_id": 2, "tasks": {"task": [{"id": 1, "type": "SAIL_NSF"}]}}]}}""");
        // The tasks are matched by their id 1. The second keeps its own type and takes over the
        // speeches it lacks; Trim is needed because the packed JSON has no blanks there.
        Assert.EndsWith($$$"""{"def_id":2,"tasks":{"task":[{"id":1,"type":"SAIL_NSF",{{{Speeches.Trim()}}}}]}}]}}""", Packed("personal_guide.json"), StringComparison.Ordinal);
    }

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// Insists on a successful pack before it reads, so a refused record shows its message instead
    /// of a missing archive. Each call packs anew.
    /// </summary>
    private string Packed(string file)
    {
        Assert.StartsWith("content:", _content.Pack());
        return Encoding.UTF8.GetString(SmallContent.ReadArchive(_content.ReadHashed("definitions_json.zip"), file));
    }
}
