namespace Ostrel.UI;

/// <summary>Loads a UI package and makes views from its layouts by name.</summary>
public sealed class UIFactory
{
    private const int DefaultDragTolerance = 6;
    private const string StatesNode = "states";
    private const string ConfigNode = "config";

    private readonly Dictionary<string, ViewDescriptor> _descriptors = [];
    private UIFramework? _framework;
    private UIPackageLoader? _loader;
    private Action<UIFactory>? _success;
    private Action<UIError>? _failure;

    public UIFactory() => DpiTolerance = DefaultDragTolerance;

    /// <summary>How far a press must move before it is a drag. A new factory sets it back.</summary>
    public static double DpiTolerance { get; set; } = 72;

    public UIFramework Framework => _framework ?? throw new UIError("The factory has no framework yet.");

    public UIDataProvider? DataProvider { get; set; }

    public UIPackage? UIPackage { get; private set; }

    /// <summary>Has the last word on what a layout says, each time that it is read.</summary>
    public Func<string, string>? Rewording { get; set; }

    public UIResourceFactory? ResourceFactory { get; private set; }

    public UIPackageConfig? Config => UIPackage?.Config;

    public UIFactoryVars FactoryVariables { get; } = new();

    public void InitHandlers(Action<UIFactory> success, Action<UIError> failure)
    {
        _success = success;
        _failure = failure;
    }

    /// <summary>Loads the bytes of a package's archive; one of the two handlers hears how it ended.</summary>
    public void Initialize(byte[] bytes, UIDataProvider? localization, UIFramework framework) =>
        Initialize(new UIPackageArchive(bytes), localization, framework);

    /// <inheritdoc cref="Initialize(byte[], UIDataProvider?, UIFramework)"/>
    public void Initialize(UIPackageArchive archive, UIDataProvider? localization, UIFramework framework)
    {
        DataProvider = localization;
        _framework = framework;
        DestroyLoader();
        _loader = framework.NewPackageLoader();
        _loader.Load(archive, UIPackage, OnPackageSuccess, OnPackageError);
    }

    /// <summary>Uses a package that was filled by other means.</summary>
    public void SetPackage(UIPackage package, UIFramework framework)
    {
        _framework = framework;
        UIPackage = package;
        ResourceFactory = framework.GetResourceFactory(package);
        package.SetVariables(FactoryVariables);
    }

    /// <summary>A new view of the layout. It belongs to the caller, who disposes it.</summary>
    public View GenerateView(string modelName) => CreateDescriptor(modelName).Instantiate();

    /// <summary>A single object of a class that layouts know, in a style of the package.</summary>
    public object GenerateCustom(string className, string? style = null)
    {
        var context = new ParsingContext();
        var descriptor = NewSerializer(context).Model2Descriptor(new UINode { Name = className, Style = style });
        context.Complete();
        var making = new InstantiateContext(this);
        var instance = descriptor.Instantiate(making);
        making.MapReferences();
        making.MapStates(null, null);
        return instance;
    }

    /// <summary>The layout's description, read on first use. An error names the layout and its line.</summary>
    public ViewDescriptor CreateDescriptor(string name)
    {
        if (_descriptors.TryGetValue(name, out var descriptor))
            return descriptor;
        try
        {
            return _descriptors[name] = ReadDescriptor(name);
        }
        catch (UIError error) when (error.Line > 0)
        {
            throw new UIError($"{error.Message} ({name}, line {UIText.Of(error.Line)})", error.Id, error) { Line = error.Line };
        }
    }

    public void ClearDescriptorCache(string? name = null)
    {
        if (name is null)
            _descriptors.Clear();
        else
            _descriptors.Remove(name);
    }

    public void SetVariable(string name, string? value)
    {
        FactoryVariables.SetValue(name, value);
        UIPackage?.SetVariables(FactoryVariables);
    }

    public UITexture? GetTexture(string? id) => UIPackage?.GetTexture(id);

    /// <summary>Whether the package holds a file of exactly that path.</summary>
    public bool HasItem(string path) => UIPackage?.HasBytes(path) ?? false;

    /// <summary>Lets layouts use a name with the properties of a class that the package's own map does not list.</summary>
    public void AddCustomPropertyMap(string name, UIClass type) =>
        UIPackage?.AddPropertyMap(Ostrel.UI.UIPackage.CreatePropertyMap([new(name, type)]));

    public void Destroy()
    {
        DestroyLoader();
        ResourceFactory?.ClearCache();
        UIPackage?.Dispose();
        _framework?.Dispose();
        _success = null;
        _failure = null;
    }

    private void DestroyLoader()
    {
        _loader?.Clear();
        _loader = null;
    }

    private void OnPackageSuccess(UIPackage package)
    {
        SetPackage(package, Framework);
        Framework.PackageConfig = package.Config;
        DestroyLoader();
        var success = _success;
        (_success, _failure) = (null, null);
        success?.Invoke(this);
    }

    private void OnPackageError(UIError error)
    {
        DestroyLoader();
        var failure = _failure;
        _failure = null;
        failure?.Invoke(error);
    }

    private ViewDescriptor ReadDescriptor(string name)
    {
        var model = ReadModel(name);
        var context = new ParsingContext();
        if (model.Children.Find(static child => child.Name == StatesNode) is { } states)
            context.SetStates(UISerializer.ParseStateSets(states));
        var serializer = NewSerializer(context);
        var descriptor = new ViewDescriptor(this, context);
        foreach (var child in model.Children)
        {
            if (child.Name == ConfigNode)
                descriptor.SetConfig(child);
            else if (child.Name != StatesNode)
                descriptor.SetRoot(serializer.Model2Descriptor(child));
        }
        context.Complete();
        return descriptor;
    }

    private UINode ReadModel(string name)
    {
        var path = $"{Ostrel.UI.UIPackage.ModelsPrefix}/{name}";
        var model = UIPackage?.GetTextFile(path + Ostrel.UI.UIPackage.TextSuffix) is { } text ? ParseUINode.FromGUIText(Rewording?.Invoke(text) ?? text)
            : UIPackage?.GetTextFile(path + Ostrel.UI.UIPackage.XmlSuffix) is { } xml ? ParseUINode.FromXML(XmlUtils.Parse(xml))
            : null;
        return model ?? throw new UIError("File not found: " + name);
    }

    private UISerializer NewSerializer(ParsingContext context) =>
        new(UIPackage!, DataProvider, ResourceFactory!, Framework.DescriptorFactory, context);
}
