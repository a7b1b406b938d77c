/*
 * Collects what a loader adds file by file and hands it out by name. Several Add methods keep the
 * raw bytes under the full path and also file a parsed form in a table of its own, which the
 * matching getter reads. Styles take a longer way: parsed files stay in a list, and the lookup
 * table is rebuilt from it whenever a style file is added or the variables change. Dispose ends
 * the textures and leaves the other content readable.
 */
using System.Text;
using Devari2D;

namespace Ostrel.UI;

/// <summary>A loaded package: its layouts, styles, animations, skeletons, fonts and textures by name.</summary>
public sealed class UIPackage : IDisposable
{
    public const string ModelsPrefix = "model";
    public const string StylesPrefix = "style";
    public const string FontPrefix = "font";
    public const string TexturePrefix = "texture";
    public const string AnimationPrefix = "animation";
    public const string SpinePrefix = "animation/spine/";
    public const string TextSuffix = ".txt";
    public const string XmlSuffix = ".xml";
    public const string SpineSuffix = ".json";
    public const string FontSuffix = ".fnt";
    public const string PropertyMapFile = "metadata/propertyMap.json";
    public const string ConfigFile = "metadata/config.xml";

    private static readonly Logger Log = Logger.Of<UIPackage>();

    private readonly Dictionary<string, byte[]> _rawData = [];
    private readonly Dictionary<string, UITexture> _textures = [];
    private readonly Dictionary<string, GTweenPrototype> _animations = [];
    private readonly Dictionary<string, string> _spineAnimations = [];
    private readonly Dictionary<string, UINode> _styles = [];
    /// <summary>
    /// Holds badly fitting files too, since other variables may put them first.
    /// </summary>
    private readonly List<(string File, StyleNode Node)> _allStyles = [];
    private readonly HashSet<string> _models = [];
    private readonly ClassPropertyMap _propertyMap = new();
    /// <summary>
    /// The caller's own object, not a copy: a value set on it later counts only at the next rebuild
    /// of the styles.
    /// </summary>
    private UIFactoryVars? _variables;

    /// <summary>The names of all layouts, such as "items/refineryRenderer".</summary>
    public IReadOnlyCollection<string> Models => _models;

    public IReadOnlyCollection<string> Textures => _textures.Keys;

    public UIPackageConfig? Config { get; private set; }

    /// <summary>A file's path without its first folder and its suffix.</summary>
    public static string ShortNameFromFile(string path)
    {
        // Without a slash IndexOf gives -1, so the name starts at 0. For "model/items/box.xml"
        // start is 6 and end is 15, which gives "items/box".
        var start = path.IndexOf('/') + 1;
        var end = path.LastIndexOf('.');
        // Only a dot after the first slash can start a suffix: "a.b/c" has start 4 and end 1 and
        // gives "c".
        return end < start ? path[start..] : path[start..end];
    }

    /// <summary>The property map of the given classes as the package file holds it.</summary>
    public static string CreatePropertyMap(IEnumerable<KeyValuePair<string, UIClass?>> classes)
    {
        var map = new ClassPropertyMap();
        foreach (var (name, type) in classes)
            map.Set(name, PropertyMap.Of(type));
        return map.Serialize();
    }

    public void AddModelFile(string name, byte[] bytes)
    {
        _models.Add(ShortNameFromFile(name));
        _rawData[name] = bytes;
    }

    public void AddStyles(string name, byte[] bytes)
    {
        _rawData[name] = bytes;
        // Text that yields no styles can still be read as raw bytes but takes no part in the
        // choice.
        if (UISerializer.ParseStyles(Encoding.UTF8.GetString(bytes), Path.GetExtension(name)) is not { } styles)
            return;
        _allStyles.Add((name, styles));
        UpdateStyles();
    }

    public void AddAnimation(string name, byte[] bytes)
    {
        _rawData[name] = bytes;
        foreach (var (id, animation) in new AnimationNode(Encoding.UTF8.GetString(bytes)).Animations)
        {
            // A repeated id does not stop the loading; the later animation replaces the earlier
            // one.
            if (_animations.ContainsKey(id))
                Log.Info("Error: Duplicate animation id:" + id);
            _animations[id] = animation;
        }
    }

    /// <summary>
    /// The key is the bare file name: "animation/spine/npc/guard.json" becomes "guard", so a file
    /// of that name in another folder would replace it. The bytes do not go into the raw store, so
    /// GetBytes does not find them.
    /// </summary>
    public void AddSpineAnimation(string name, byte[] bytes) =>
        _spineAnimations[Path.GetFileNameWithoutExtension(name)] = Encoding.UTF8.GetString(bytes);

    public void AddConfig(string name, byte[] bytes)
    {
        _rawData[name] = bytes;
        Config = new UIPackageConfig(Encoding.UTF8.GetString(bytes));
    }

    public void AddPropertyMap(string text) => _propertyMap.Merge(text);

    public void AddRawFile(string name, byte[] bytes) => _rawData[name] = bytes;

    public void AddTexture(string id, UITexture texture) => _textures[id] = texture;

    public bool HasBytes(string name) => _rawData.ContainsKey(name);

    /// <summary>
    /// Gives the stored array itself, so writing to it changes the package.
    /// </summary>
    public byte[]? GetBytes(string name) => _rawData.GetValueOrDefault(name);

    public string? GetTextFile(string name) => GetBytes(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public UINode? GetStyle(string id) => _styles.GetValueOrDefault(id);

    public GTweenPrototype? GetAnimation(string id) => _animations.GetValueOrDefault(id);

    public string? GetSpineAnimation(string id) => _spineAnimations.GetValueOrDefault(id);

    public UITexture? GetTexture(string? id) => id is null ? null : _textures.GetValueOrDefault(id);

    public string? GetPropertyType(string className, string property) => _propertyMap.Get(className)?.Get(property);

    /// <summary>
    /// A class without a map is an error here, while GetPropertyType answers null for it.
    /// </summary>
    public bool HasProperty(string className, string property) =>
        (_propertyMap.Get(className) ?? throw new UIError("No class name map defined for " + className)).Exists(property);

    /// <summary>Chooses the styles anew: the file whose conditions fit the variables best supplies each of them.</summary>
    public void SetVariables(UIFactoryVars variables)
    {
        _variables = variables;
        UpdateStyles();
    }

    public void Dispose()
    {
        foreach (var texture in _textures.Values)
            texture.Dispose();
        // Emptied so that a second call ends nothing twice and later lookups give null instead of
        // an ended texture.
        _textures.Clear();
    }

    private void UpdateStyles()
    {
        _styles.Clear();
        // With the language set to "en", a file that asks for "en" has 0 unmet and 1 met, a file
        // without conditions 0 and 0, and one that asks for "de" 1 and 0; they are taken in that
        // order. The file name settles ties, so the order of loading does not matter between
        // differently named files.
        foreach (var (_, styles) in _allStyles.OrderBy(Unmet).ThenByDescending(Met).ThenBy(static styles => styles.File, StringComparer.Ordinal))
        {
            // The first file to bring an id keeps it, so a file with unmet conditions still
            // supplies styles that no better file has.
            foreach (var (id, style) in styles.Styles)
                _styles.TryAdd(id, style);
        }
    }

    /// <summary>
    /// Before the first SetVariables both counts are 0 for every file, and the file name alone
    /// decides.
    /// </summary>
    private int Met((string File, StyleNode Node) styles) =>
        _variables is null ? 0 : styles.Node.Config.Count(condition => _variables.IsValid(condition.Key, condition.Value));

    private int Unmet((string File, StyleNode Node) styles) =>
        _variables is null ? 0 : styles.Node.Config.Count - Met(styles);
}
