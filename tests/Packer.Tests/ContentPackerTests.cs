/*
 * Packs a small content folder from start to finish and checks both the packed files and the
 * messages for content that must be refused. Each test changes a few sources through SmallContent,
 * calls Pack and looks at the text it returns, which starts with "content:" on success and
 * otherwise names file, line and kind of error. Tests of a successful pack then read the output
 * back by its hashed name or out of an archive. The sources must be written before Pack, since a
 * test sees only what that run made of them.
 */
using System.Text;
using System.Xml.Linq;
using Xunit;

namespace Ostrel.Packer.Tests;

public sealed class ContentPackerTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test and each row of a theory, so no test
    /// sees the files another one wrote.
    /// </summary>
    private readonly SmallContent _content = new();

    [Fact]
    public void A_change_renames_only_the_files_that_hold_it_and_drops_old_ones()
    {
        Assert.StartsWith("content:", _content.Pack());
        Dictionary<string, string> before = _content.HashedNames();
        _content.Write("texts/texts.tsv", "code\tEnglish\tGerman\nBUY\tBuy\tKauf\n");
        Assert.StartsWith("content:", _content.Pack());
        Dictionary<string, string> after = _content.HashedNames();

        // Looking up after[f] also demands that no file of the first run has vanished, because a
        // missing key would throw.
        Assert.Equal(["CSV/DE/localization2.csv"], before.Keys.Where(f => before[f] != after[f]));
        string folder = Path.Combine(_content.Output, "hashed_files");
        // Names are made distinct because several files may share one hashed name. A file left
        // over from the first run would make the folder's list longer than the expected one and
        // fail here.
        Assert.Equal(after.Values.Distinct().Append("_filelist").Order(), Directory.EnumerateFiles(folder).Select(Path.GetFileName).Order());
        Assert.Equal(after.Values.Distinct().Order(), File.ReadAllText(Path.Combine(folder, "_filelist")).Split(',').Order());
        Assert.Equal("BUY*#*Kauf\n", File.ReadAllText(Path.Combine(folder, after["CSV/DE/localization2.csv"])));
    }

    /// <summary>
    /// The arguments of Pack are the files that the code names. The German CSV is there and must
    /// not be reported, so the message about the missing picture has to come first.
    /// </summary>
    [Fact]
    public void A_file_that_the_code_names_must_exist() => Assert.StartsWith(
        "texture/ui/mobile/ham.pngq(1): error file:", _content.Pack("CSV/DE/localization2.csv", "texture/ui/mobile/ham.pngq"));

    [Fact]
    public void Two_pictures_with_one_name_are_refused()
    {
        // The folders differ but the last part of both names is "gem", and that is enough for a
        // clash.
        _content.Write("art/texture/icons.tsv", "texture\tdrawing\nmaterial/gem\tgem_s\nproduct/gem\tgem_l\n");
        Assert.Contains("texture/material/gem.pngq and texture/product/gem.pngq would both be", _content.Pack());
    }

    [Fact]
    public void An_icon_keeps_its_place_although_its_clear_margins_are_cut_off()
    {
        _content.WriteErrorPage("   icon @Texture('gem_l')");
        _content.Pack();
        XElement gem = XElement.Parse(Encoding.UTF8.GetString(_content.ReadOuter("texture/1_outer.xml"))).Elements().Single(e => (string?)e.Attribute("name") == "gem_l");

        // The 80 x 40 pixels that are left belong at 16, 32 in a frame of 128 x 128. That means
        // 128 - 16 - 80 = 32 clear columns were cut off on the right and 128 - 32 - 40 = 56 clear
        // rows at the bottom.
        Assert.Equal("80 40 -16 -32 128 128", string.Join(' ', new[] { "width", "height", "frameX", "frameY", "frameWidth", "frameHeight" }.Select(a => (string?)gem.Attribute(a))));
        Picture page = Picture.FromEncoded(_content.ReadOuter("texture/1_outer.png"), "page");
        int x = (int)gem.Attribute("x")!, y = (int)gem.Attribute("y")!;
        // Two pixels up and left of the icon's corner lies outside its rectangle, yet the icon's
        // colour must be there.
        Assert.Equal(0xFFDC47A9, page.Pixels[(y - 2) * page.Width + x - 2]); // the edge is repeated outside
    }

    [Theory]
    [InlineData("   text Buy this harbour now", "(12): error text: \"Buy this harbour now\" (EN) is ")]
    [InlineData("   text Жук", "(12): error text: the font Title has no \"Жук\" for EN")]
    [InlineData("   text ${SELL}", "(12): error text: there is no text \"SELL\"")]
    [InlineData("   icon @Texture('gold')", "(12): error picture: there is no drawing for \"gold\"")]
    [InlineData("   skin @Scale9Texture('gem',2,2,2,2)", "(12): error picture: \"gem\" is an icon")]
    [InlineData("   colour 3", "(12): error layout: Button has no property \"colour\"")]
    [InlineData("   width wide", "(12): error layout: \"wide\" is no value for \"width\" (Float)")]
    [InlineData("   style fancy", "(8): error layout: there is no style \"fancy\"")]
    [InlineData("   tooltip #btnHelp", "(12): error layout: there is no control \"btnHelp\"")]
    [InlineData("  Label\n     id lblText", "(12): error layout: the id \"lblText\" is there twice, first in line 6")]
    [InlineData("   LOKCED.visible false", "(12): error layout: error declares no state \"LOKCED\"")]
    [InlineData("   textFormat @TextFormat('Title')", "(12): error layout: a text format needs a size")]
    [InlineData("   textFormat @TextFormat('Title',18)", "(12): error layout: a text below size 22 is hard to read")]
    [InlineData("   dock left", "(12): error layout: \"left\" is no value for \"dock\"")]
    [InlineData("  insert frame", "(12): error layout: there is no shared piece \"frame\"")]
    [InlineData("\n", "(12): error layout: empty lines are not allowed")]
    public void A_mistake_is_named_with_its_line_and_nothing_is_packed(string lines, string message)
    {
        _content.WriteErrorPage(lines);
        Assert.Contains("ui/outer/model/error.txt" + message, _content.Pack());
        Assert.False(File.Exists(Path.Combine(_content.Output, "outer-ui.zip")));
    }

    [Theory]
    [InlineData("texts/more.tsv", "code\tEnglish\tGerman\nSELL\t\tVerkaufen\n", "(2): error text: SELL has no English text")]
    [InlineData("ui/icon/coin.svg", "<svg", "(1): error file: ")]
    [InlineData("art/atlas/building/hut.png", "PNG", "(1): error file: it is no picture")]
    [InlineData("art/texture/sea.png", "PNG", "(1): error file: it is no picture")]
    public void A_file_that_cannot_be_used_is_named(string file, string text, string message)
    {
        _content.Write(file, text);
        Assert.Contains(file + message, _content.Pack());
    }

    [Fact]
    public void A_letter_that_no_font_has_is_refused_as_long_as_it_is_there()
    {
        _content.Write("ui/font/letters.txt", "Buy漢\n");
        Assert.Contains("letters.txt(1): error font: no font file has \"漢\"", _content.Pack());
        // The second run starts with whatever the first one left behind and must still report the
        // letter.
        Assert.Contains("letters.txt(1): error font: no font file has \"漢\"", _content.Pack());
    }

    [Fact]
    public void A_view_must_offer_the_controls_and_states_that_the_code_uses()
    {
        _content.Write("ui/outer/model/errorNew.txt", """
            errorNew
              states
                state default
                state STORE
                state GLOBAL_MAINTENANCE
                state PERSONAL_MAINTENANCE
                state BANNED
                state LOGIN_ERROR
                state LOCKED
                state UNLOCKED
              Group
                Label
                 id btnConfirm
                Label
                 id lblTitle

            """);
        _content.Write("ui/main/model/museumRenderer.txt", "museumRenderer\n  Group\n   id grpStars\n");
        string said = _content.Pack();
        Assert.Contains("museumRenderer.txt(2): error layout: \"grpStars\" needs a MultiTextureImage", said);
        Assert.Contains("errorNew.txt(12): error layout: \"btnConfirm\" must be a Button, not a Label", said);
        Assert.Contains("museumRenderer.txt(1): error layout: museumRenderer needs the Label \"lblAddSlots\"", said);
        Assert.Contains("errorNew.txt(1): error layout: the states of \"error\" and \"lock\" need groups of their own", said);
    }

    [Fact]
    public void A_row_of_a_list_has_a_size()
    {
        // Only the width is given, so the missing height alone must be enough for the error.
        _content.Write("ui/outer/model/items/portRow.txt", "portRow\n  Group\n   width 300\n");
        _content.WriteErrorPage("  List\n     modelRenderer items/portRow");
        Assert.Contains("items/portRow.txt(2): error layout: a row of a list needs a width and a height", _content.Pack());
    }

    [Fact]
    public void A_shared_piece_is_taken_in_with_its_changes()
    {
        _content.Write("ui/shared/fragment/frame.txt", "frame\n  Group\n   skin @Scale9Texture('panel',8,8,8,8)\n    Label\n     id lblHead\n");
        // A plain property such as height goes to the outermost control of the piece, while
        // "lblHead.text" reaches the control with that id inside it.
        _content.WriteErrorPage("  insert frame\n     height 90\n     lblHead.text ${BUY}");
        Assert.StartsWith("content:", _content.Pack());
        // Only the end is compared, as the rest of the page comes before it. The literal takes
        // over the line endings of the source file, so any "\r" has to go before the comparison.
        Assert.EndsWith("""
                Group
                 skin @Scale9Texture('panel',8,8,8,8)
                 height 90
                  Label
                   id lblHead
                   text ${BUY}

            """.Replace("\r", ""), Encoding.UTF8.GetString(_content.ReadOuter("model/error.txt")));
    }

    [Fact]
    public void Docks_and_grids_are_short_for_longer_texts()
    {
        // "grid 2 1 150 0" stands for 2 x 1 = 2 positions with a step of 150 in x and 0 in y,
        // hence 0, 0 and 150, 0. The dock becomes a layoutData block with one line for each side.
        _content.WriteErrorPage("   dock left 4 top 8\n    List\n     id lstPorts\n     grid 2 1 150 0");
        Assert.StartsWith("content:", _content.Pack());
        Assert.EndsWith("""
                  layoutData
                   class UILayoutData
                   left 4
                   top 8
                List
                 id lstPorts
                  rendererPositions
                   class Array
                    Position
                     percent false
                     x 0
                     y 0
                    Position
                     percent false
                     x 150
                     y 0

            """.Replace("\r", ""), Encoding.UTF8.GetString(_content.ReadOuter("model/error.txt")));
    }

    [Fact]
    public void A_view_that_the_game_shows_must_have_a_layout()
    {
        // The pair of name and folder leads to ui/outer/model/login.txt. Nothing writes that file,
        // so the error must be about it.
        _content.Views.Add(("login", "outer"));
        Assert.StartsWith("ui/outer/model/login.txt(1): error file:", _content.Pack());
    }

    [Fact]
    public void A_building_stands_where_its_picture_says()
    {
        _content.Write("art/atlas/building/hut.png", new Picture(150, 200).ToPng());
        _content.Write("art/atlas/building/hut.json", """{"anchor":[128,190],"tiles":[2,2],"size":[150,200],"smoke":[]}""");
        // The record gives no footprint of its own, and the 2 x 2 tiles of the picture are
        // accepted.
        _content.Write("definitions/building.json", """{"items":{"item":[{"def_id":1,"hide":1,"recipe_ids":"","levels":{"level":[{"id":1,"gem_price":1}]},"visuals":{"visual":[{"texture":"hut"}]}}]}}""");
        Assert.StartsWith("content:", _content.Pack());

        XElement main = XElement.Parse(Encoding.UTF8.GetString(_content.ReadHashed("atlas/building/hut.xml"))).Elements().Single();
        // The picture is moved down by 226, so its anchor at 128, 190 lands on 128, 416, which is
        // the pivot checked below. The bounds follow from the same shift: x from 0 to 150, y from
        // 226 to 226 + 200 = 426.
        Assert.Equal("main 0 -226 256 416", string.Join(' ', new[] { "name", "frameX", "frameY", "frameWidth", "frameHeight" }.Select(a => (string?)main.Attribute(a))));
        Assert.Contains("\"pivot_x\":128,\"pivot_y\":416,\"bounds\":\"0,150,226,426\"", Encoding.UTF8.GetString(SmallContent.ReadArchive(_content.ReadHashed("definitions_json.zip"), "building.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void A_picture_for_another_footprint_is_refused()
    {
        _content.Write("art/atlas/building/hut.png", new Picture(150, 200).ToPng());
        _content.Write("art/atlas/building/hut.json", """{"anchor":[128,190],"tiles":[2,2],"size":[150,200],"smoke":[]}""");
        // The record says 3 x 2 tiles, while the JSON beside the picture says 2 x 2.
        _content.Write("definitions/building.json", """{"items":{"item":[{"def_id":1,"tile_width":3,"tile_height":2,"recipe_ids":"","levels":{"level":[{"id":1,"gem_price":1}]},"visuals":{"visual":[{"texture":"hut"}]}}]}}""");
        Assert.Contains("\"hut\" covers 2 x 2 tiles, the building 3 x 2", _content.Pack());
        // It is refused as long as it is there.
        Assert.Contains("\"hut\" covers 2 x 2 tiles, the building 3 x 2", _content.Pack());
    }

    [Fact]
    public void Pictures_and_scenes_beyond_the_limits_or_without_their_parts_are_refused()
    {
        _content.Write("art/texture/wide.png", new Picture(2049, 8).ToPng());
        _content.Write("scenes/model/heavy.g3d", Scene("Model::hull", 9001));
        // The raft has "Model::unfolded" but no "Model::folded", and its ship record asks for a
        // wheel that is missing too, so one scene causes two of the four messages.
        _content.Write("scenes/model/cityShip/raft.g3d", Scene("Model::unfolded", 1));
        _content.Write("definitions/ship.json", """{"items":{"item":[{"def_id":1,"texture":"raft","animations":{"animation":[{"data":"wheel,Model::wheel,0,1,2"}]}}]}}""");
        string said = _content.Pack();
        Assert.Contains("wide.png(1): error picture: 2049 x 8 pixels", said);
        Assert.Contains("heavy.g3d(1): error scene: 9001 triangles", said);
        Assert.Contains("raft.g3d(1): error scene: there is no part \"Model::folded\"", said);
        Assert.Contains("ship.json(1): error scene: record 1: \"raft\" has no part \"Model::wheel\"", said);
    }

    /// <summary>A scene with one part, whose triangles all lie in the same place.</summary>
    private static byte[] Scene(string part, int triangles)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        const ushort version = 1, textures = 0, parts = 1, opaque = 1, noTexture = 0xFFFF;
        writer.Write("G3D1"u8);
        // All four values must go out as 16 bits, hence the cast of the length. That length counts
        // characters, so it matches the bytes that follow only for names in plain ASCII.
        foreach (ushort value in new[] { version, textures, parts, (ushort)part.Length }) writer.Write(value);
        // Write(string) would put a length prefix of its own before the text, so the name is
        // written as bytes.
        writer.Write(Encoding.UTF8.GetBytes(part));
        writer.Write(opaque);
        writer.Write(noTexture);
        writer.Write(new byte[16 * sizeof(float)]);
        writer.Write(1);
        writer.Write(new byte[8 * sizeof(float)]);
        writer.Write(3 * triangles);
        // Zero bytes make every index 0, so each triangle uses the same corner three times. For
        // 9001 triangles that is 27003 indices or 108012 bytes.
        writer.Write(new byte[3 * triangles * sizeof(uint)]);
        return bytes.ToArray();
    }

    /// <summary>
    /// xUnit calls this after each test, also after a failed one.
    /// </summary>
    public void Dispose() => _content.Dispose();
}
