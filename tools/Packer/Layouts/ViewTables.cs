using Ostrel.Game.UI;
using Ostrel.Game.Windows;
using Ostrel.UI;

namespace Ostrel.Packer;

/// <summary>
/// What the code expects of every view. The classes that fill it say themselves which controls they bind; the tables name the
/// classes of rows and parts, and add what no field says.
/// </summary>
public sealed class ViewTables
{
    private readonly ILookup<string, Type> _classes;
    private readonly ILookup<string, ControlRow> _controls;
    private readonly ILookup<string, string> _values;
    private readonly ILookup<string, StateRow> _states;

    /// <param name="Kind">What the code does with the control, as the name of a class or of an ability.</param>
    public sealed record ControlRow(string Id, string Kind, bool Needed);

    public sealed record StateRow(string View, string Name, string Group);

    public ViewTables(string folder)
    {
        WindowBindings.Init();
        var types = typeof(WindowBindings).Assembly.GetTypes().ToLookup(t => t.Name);
        _classes = Read("classes.tsv").SelectMany(r => r["classes"].Split(' '), (r, name) => (View: r["view"], Type: types[name].FirstOrDefault() ?? throw new InvalidDataException($"classes.tsv({r.Line}): the game has no class {name}")))
            .ToLookup(c => c.View, c => c.Type);
        _controls = Read("controls.tsv").ToLookup(r => r["view"], r => new ControlRow(r["control"], r["kind"], Needed: true));
        _values = Read("values.tsv").ToLookup(r => r["view"], r => r["control"]);
        _states = Read("states.tsv").Select(r => new StateRow(r["view"], r["state"], r["group"])).DistinctBy(r => (r.View, r.Name)).ToLookup(r => r.View);

        IEnumerable<TableRow> Read(string table) => TableFile.Read(Path.Combine(folder, table));
    }

    public IEnumerable<ControlRow> Controls(string view) => _classes[view].Append(UIView.ControllerClass(view)).OfType<Type>()
        .SelectMany(ComponentBinder.FieldsOf).Select(f => new ControlRow(f.Id, f.Kind.Name, !f.Optional)).Concat(_controls[view]);

    /// <summary>The labels in whose text the code puts values in place of "%s".</summary>
    public IEnumerable<string> LabelsWithValues(string view) => _values[view];

    public IEnumerable<StateRow> States(string view) => _states[view];
}
