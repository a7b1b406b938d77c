namespace Ostrel.Packer;

/// <summary>What the code expects of every view: its controls and its states.</summary>
public sealed class ViewTables
{
    private readonly ILookup<string, ControlRow> _controls;
    private readonly ILookup<string, StateRow> _states;

    /// <param name="Kind">What the code does with the control, as the name of a class or of an ability.</param>
    /// <param name="Pattern">The code puts values in place of "%s" in the layout's text.</param>
    public sealed record ControlRow(string View, string Id, string Kind, string Element, bool Needed, bool Pattern);

    public sealed record StateRow(string View, string Name, string Group);

    public ViewTables(string folder)
    {
        _controls = TableFile.Read(Path.Combine(folder, "controls.tsv"))
            .Select(r => new ControlRow(r["view"], r["control"], r["kind"], r["element"], r["needed"] == "yes", r["pattern"] == "yes"))
            .DistinctBy(r => (r.View, r.Id)).ToLookup(r => r.View);
        _states = TableFile.Read(Path.Combine(folder, "states.tsv"))
            .Select(r => new StateRow(r["view"], r["state"], r["group"])).DistinctBy(r => (r.View, r.Name)).ToLookup(r => r.View);
    }

    public IEnumerable<ControlRow> Controls(string view) => _controls[view];

    public IEnumerable<StateRow> States(string view) => _states[view];
}
