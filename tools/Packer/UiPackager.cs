/*
 * Turns the layouts, styles, animations, pictures and fonts of one interface package into an
 * archive. The constructor prepares what all packages share; Pack then reads the package's own
 * styles and views, checks them, adds the wheel style, writes them as text and gathers the
 * pictures they name. The layout trees are changed in place along the way, so the order of these
 * steps decides what each one sees. Problems go to the shared ErrorList while Pack carries on, so
 * a returned archive does not prove that the layouts are in order.
 */
using System.Text;
using Ostrel.Game.UI;
using Ostrel.Game.Windows;

namespace Ostrel.Packer;

/// <summary>Builds the two packages that hold everything of the interface: "outer" for the pages before the game, "main" for the game.</summary>
public sealed class UiPackager
{
    private const string WheelStyle = "wheel";
    private const int LargestPage = 4096;

    private const string Config = "<config><minWidth>1440</minWidth><minHeight>1080</minHeight><width>1920</width><height>1080</height></config>";

    private readonly SourceIndex _sources;
    private readonly BuildCache _cache;
    private readonly ErrorList _errors;
    private readonly ViewTables _tables;
    private readonly ControlClasses _classes;
    private readonly PictureStock _pictures;
    private readonly FontPages _fonts;
    private readonly TextTable _texts;
    private readonly LayoutReader _reader;
    private readonly Fragments _fragments;
    private readonly Shorthands _shorthands;
    /// <summary>
    /// Read once and used by each call of Pack, so a change to these nodes while packing one
    /// package would carry over into the next.
    /// </summary>
    private readonly LayoutNode[] _sharedStyles;
    /// <summary>
    /// Pictures from a data table that are packed even if no layout names them.
    /// </summary>
    private readonly (string Name, string Package)[] _wantedPictures;

    public UiPackager(SourceIndex sources, BuildCache cache, PictureStock pictures, TextTable texts, ErrorList errors)
    {
        (_sources, _cache, _pictures, _texts, _errors) = (sources, cache, pictures, texts, errors);
        string data = Path.Combine(AppContext.BaseDirectory, "Data");
        _tables = new ViewTables(data);
        _classes = new ControlClasses(new OstrelDevariDescriptorFactory());
        _wantedPictures = [.. TableFile.Read(Path.Combine(data, "pictures.tsv")).Select(r => (r["name"], r["package"]))];
        _fonts = new FontPages(sources, cache, errors);
        _reader = new LayoutReader(errors);
        _shorthands = new Shorthands(errors);
        // The reader must exist by now. Files it returns null for are left out, and two fragments
        // with the same short name make ToDictionary throw.
        _fragments = new Fragments(sources.In(Fragments.Folder).Select(f => (f.ShortName, Top: _reader.Read(f)))
            .Where(f => f.Top is not null).ToDictionary(f => f.ShortName, f => f.Top!), errors);
        // This comes last because ReadAll needs the reader, the fragments and the shorthands.
        _sharedStyles = ReadAll("ui/shared/style/");
    }

    /// <param name="wanted">The views that the code opens.</param>
    public byte[] Pack(string package, IEnumerable<(string Name, string Package)> wanted)
    {
        var files = new List<(string Name, byte[] Bytes)>
        {
            ("metadata/config.xml", Encoding.UTF8.GetBytes(Config)),
            ("metadata/propertyMap.json", _classes.ToPropertyMap()),
            ("texture/single-white-pixel.png", WhitePixel()),
        };
        // Shared styles come before the package's own, and this order sets the file numbers below:
        // after three shared files the first own one is style/03.txt.
        LayoutNode[] styleFiles = [.. _sharedStyles, .. ReadAll($"ui/{package}/style/")];
        var styles = new StyleSheet(styleFiles);
        Dictionary<string, LayoutNode> views = ReadViews(package);
        // Checking precedes the wheel style, so the checks see the style names as the layouts give
        // them.
        CheckViews(styleFiles, styles, views);
        foreach (var (name, _) in wanted.Where(v => v.Package == package && !views.ContainsKey(v.Name)))
            _errors.Add($"ui/{package}/model/{name}.txt", 1, "file", "the game shows this view, and it has no layout");
        if (styles.Contains(WheelStyle)) AddWheelStyle(views.Values);

        // ToText must follow AddWheelStyle, or the added style would be missing from the written
        // views.
        files.AddRange(views.Select(v => ($"model/{v.Key}.txt", Encoding.UTF8.GetBytes(v.Value.ToText()))));
        files.AddRange(styleFiles.Select((file, i) => ($"style/{i:00}.txt", Encoding.UTF8.GetBytes(file.ToText()))));
        foreach (string folder in new[] { "ui/shared/animation/", $"ui/{package}/animation/" })
            files.AddRange(_sources.In(folder).Select(f => ($"animation/{f.Name[folder.Length..]}", File.ReadAllBytes(f.Path))));
        AddPictures(package, styleFiles.Concat(views.Values), files);
        return ZipFiles.Write(files);
    }

    /// <summary>A notch of the wheel goes equally far in all that scrolls, unless its layout says otherwise.</summary>
    private static void AddWheelStyle(IEnumerable<LayoutNode> views)
    {
        // The wheel style goes behind the node's own: "list" becomes "list,wheel", and a node
        // without a style gets just "wheel".
        foreach (LayoutNode node in views.SelectMany(v => v.WithDescendants()).Where(n => n.ClassName is "List" or "Scroller" or "ScrollText"))
            node.Set("style", node["style"] is { } own ? $"{own},{WheelStyle}" : WheelStyle);
    }

    private LayoutNode[] ReadAll(string folder)
    {
        LayoutNode[] files = [.. _sources.In(folder).Select(_reader.Read).OfType<LayoutNode>()];
        foreach (LayoutNode file in files)
        {
            // Fragments go in before the shorthands are expanded, so that shorthands inside a
            // fragment are expanded too. ReadViews keeps the same order.
            _fragments.InsertInto(file);
            _shorthands.Expand(file);
        }
        return files;
    }

    private Dictionary<string, LayoutNode> ReadViews(string package)
    {
        var views = new Dictionary<string, LayoutNode>();
        // The shared folder is read second, so a shared view replaces one of the same name from
        // the package.
        foreach (string folder in new[] { $"ui/{package}/model/", "ui/shared/model/" })
        {
            foreach (SourceFile file in _sources.In(folder))
            {
                if (_reader.Read(file) is not { } top) continue;
                _fragments.InsertInto(top);
                _shorthands.Expand(top);
                // Only the folder prefix and the extension are cut, so subfolders stay in the
                // name: ui/main/model/shop/Item.txt becomes shop/Item.
                views[Path.ChangeExtension(file.Name[folder.Length..], null)] = top;
            }
        }
        return views;
    }

    private void CheckViews(LayoutNode[] styleFiles, StyleSheet styles, Dictionary<string, LayoutNode> views)
    {
        // The checker gets the names of all views before the first is checked, whatever order they
        // come in.
        HashSet<string> names = [.. views.Keys];
        var checker = new LayoutChecker(_tables, _classes, styles, _pictures, _texts, _fonts.Measure, names, _errors);
        var fit = new TextFit(styles, _texts, _fonts.Measure, _errors);
        foreach (LayoutNode style in styleFiles.SelectMany(f => f.Children)) checker.CheckStyle(style);
        foreach (var (name, top) in views)
        {
            checker.CheckView(name, top);
            fit.Check(top);
        }
        // A view named as modelRenderer gets a further check as a row, once however many lists use
        // it. Names without a view in this package are passed over here.
        foreach (string row in views.Values.SelectMany(v => v.WithDescendants()).Select(n => n["modelRenderer"]).OfType<string>().Distinct())
        {
            if (views.TryGetValue(row, out LayoutNode? top)) checker.CheckRow(top);
        }
    }

    private void AddPictures(string package, IEnumerable<LayoutNode> layouts, List<(string Name, byte[] Bytes)> files)
    {
        IEnumerable<string> names = layouts.SelectMany(PicturesOf).Concat(_wantedPictures.Where(p => p.Package == package).Select(p => p.Name));
        // Icons of definitions are asked for under their plain name and with the Large suffix.
        if (package == "main") names = names.Concat(_pictures.Icons).Concat(DefinitionPackager.IconsOf(_sources).SelectMany(n => new[] { n, n + Game.Windows.Picture.Large }));
        // Names that the stock cannot find drop out silently here. Sorting keeps the cache key
        // below independent of the order in which layouts name their pictures.
        PictureStock.Entry[] pictures = [.. names.Distinct().Order(StringComparer.Ordinal).Select(_pictures.Find).OfType<PictureStock.Entry>()];
        FontPages.Page[] fonts = [.. _fonts.All.Where(f => f.Recipe.Package == package || f.Recipe.Package == "both")];

        // Pictures marked Alone stay off the common page and are written as files of their own at
        // the end.
        PictureStock.Entry[] shared = [.. pictures.Where(p => !p.Alone)];
        // The key names the picture properties that shape the page, plus a hash of each font
        // image. If Draw comes to depend on another property, add it here, or the cache may hand
        // back an outdated page.
        byte[][] atlas = _cache.GetOrMake("page", shared.Select(p => $"{p.Name} {p.File.Hash} {p.Width} {p.Trimmed}").Concat(fonts.Select(f => ContentHash.Of(f.Png))), () =>
        {
            // Pictures are drawn in parallel, so Draw must not change shared state.
            Atlas page = Atlas.Pack($"ui/{package}", shared.AsParallel().Select(Draw).Concat(fonts.AsParallel().Select(f => AtlasEntry.Whole(f.Recipe.Name, Picture.FromEncoded(f.Png, f.Recipe.Name)))), LargestPage);
            return [page.Png, page.Xml];
        });
        // The indexes follow the order in which the cached function returns its parts: image
        // first, then XML.
        files.Add(($"texture/1_{package}.png", atlas[0]));
        files.Add(($"texture/1_{package}.xml", atlas[1]));
        files.AddRange(fonts.Select(f => ($"font/{f.Recipe.Name}.fnt", f.Description)));
        files.AddRange(pictures.Where(p => p.Alone).Select(p => ($"texture/{p.Name}.png", p.Draw(_cache))));
    }

    private static AtlasEntry Draw(PictureStock.Entry picture)
    {
        Picture drawn = Picture.FromFile(picture.File.Path, picture.Width);
        return picture.Trimmed ? AtlasEntry.Trimmed(picture.Name, drawn) : AtlasEntry.Whole(picture.Name, drawn);
    }

    /// <summary>
    /// Each attribute value is read twice, as written and as LastLevel.Reword changes it, so that
    /// pictures named only in the reworded value are packed as well.
    /// </summary>
    private static IEnumerable<string> PicturesOf(LayoutNode top) =>
        top.WithDescendants().SelectMany(n => n.Attributes).SelectMany(a => new[] { a.Value, LastLevel.Reword(a.Value) }).Select(ResourceTag.Read).OfType<ResourceTag>().Where(t => t.IsTexture).Select(t => t.Arguments[0]);

    private byte[] WhitePixel() => _cache.GetOrMake("white", [], () =>
    {
        var white = new Picture(2, 2);
        // All bits set means white and fully opaque, whatever the order of the channels.
        Array.Fill(white.Pixels, uint.MaxValue);
        return [white.ToPng()];
    })[0];
}
