using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Unloads many ships at once and shows the sums, in a dialog inside the fleet's panel.</summary>
public sealed class FleetCollectAllController : ViewPart, IDisposable
{
    private readonly NestedView _view;
    private readonly HaulView _haul;

    [Component] private Button btnOk = null!;

    public FleetCollectAllController(NestedView view)
        : base(view)
    {
        (_view, _haul) = (view, new HaulView(view));
        btnOk.OnTriggered.Add(OnBtnOk);
    }

    public void UpdateView(IEnumerable<ShipModel> collectableShips)
    {
        GameContext.SoundService?.PlayFx(FxKey.UiOpen);
        _view.Visible = true;
        _haul.Show(ShipActions.CollectAll(collectableShips));
    }

    public void Dispose() => btnOk.OnTriggered.Remove(OnBtnOk);

    private void OnBtnOk()
    {
        _view.Visible = false;
        GameContext.SoundService?.PlayFx(FxKey.UiClose);
    }
}
