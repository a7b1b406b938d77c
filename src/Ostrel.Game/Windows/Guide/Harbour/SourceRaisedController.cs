namespace Ostrel.Game.Windows;

/// <summary>The first trips for wood take seconds, so that nobody waits in his first lessons. The pilot says why the next ones take longer.</summary>
public sealed class SourceRaisedController : PersonalTaskControllerNew
{
    private const int WoodpeckerIsle = 261;

    private UpgradeableModel? _raised;

    public SourceRaisedController(PersonalTaskNew task)
        : base(task) => Listen(GameContext.MapModel, MapModelEvent.LocationsConfirmed, OnLocationsConfirmed);

    public override bool IsStartable() => _raised is not null && IsOnMap && PlayerIsFree;

    protected override async Task Run()
    {
        await LookAt(_raised!, 0.8);
        await Step();
    }

    private void OnLocationsConfirmed(MapModelEvent confirmed) =>
        _raised ??= confirmed.Locations.OfType<UpgradeableModel>().FirstOrDefault(static source => source is { DefId: WoodpeckerIsle, Level: 2 });
}
