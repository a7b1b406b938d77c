namespace Ostrel.Game.Windows;

/// <summary>Unloads many ships at once and shows the sums, in a dialog inside the fleet's panel.</summary>
public sealed class FleetCollectAllController : ViewPart, IDisposable
{
    private readonly NestedView _view;
    private readonly HaulView _haul;
    private readonly Action _onSizeChanged;

    [Component] private Button btnOk = null!;
    [Component] private Group grpDialog = null!;

    /// <param name="onSizeChanged">The panel must be high enough for the dialog: what lies outside does not feel the pointer.</param>
    public FleetCollectAllController(NestedView view, Action onSizeChanged)
        : base(view)
    {
        (_view, _haul, _onSizeChanged) = (view, new HaulView(view), onSizeChanged);
        btnOk.OnTriggered.Add(OnBtnOk);
    }

    /// <summary>The height that it needs while it is shown.</summary>
    public double Height => _view.Visible ? grpDialog.Y + grpDialog.Height : 0;

    public void UpdateView(IEnumerable<ShipModel> collectableShips)
    {
        GameContext.SoundService?.PlayFx(FxKey.UiOpen);
        SetShown(true);
        _haul.Show(ShipActions.CollectAll(collectableShips));
    }

    public void Dispose() => btnOk.OnTriggered.Remove(OnBtnOk);

    private void OnBtnOk()
    {
        SetShown(false);
        GameContext.SoundService?.PlayFx(FxKey.UiClose);
    }

    private void SetShown(bool shown)
    {
        _view.Visible = shown;
        _onSizeChanged();
    }
}
