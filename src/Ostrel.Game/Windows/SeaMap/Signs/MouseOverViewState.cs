namespace Ostrel.Game.Windows;

/// <summary>A sign has another look while the pointer rests on it.</summary>
public sealed class MouseOverViewState(MapLocationInfo mapInfo) : BaseViewController
{
    public override void Start()
    {
        base.Start();
        MapSignal(mapInfo.UpdateOver, OnUpdateOver);
    }

    private void OnUpdateOver()
    {
        View.CurrentState = mapInfo.IsOver ? MapLocationInfo.OverState : MapLocationInfo.DefaultState;
        mapInfo.Update();
    }
}
