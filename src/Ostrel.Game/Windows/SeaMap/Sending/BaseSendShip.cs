namespace Ostrel.Game.Windows;

/// <summary>The older flow: the ship was chosen beforehand, and the window closes as it leaves.</summary>
public abstract class BaseSendShip<TPlace, TErrand> : SendShipWindow<TPlace, TErrand>
    where TPlace : MapLocationModel
    where TErrand : Errand
{
    [Component] private Button? btnSend;
    [Component] private Group? grpSlots;
    [Component] private Label? lblSlots;

    protected BaseSendShip() => MissingRequirements = AddTrait(new TraitMissingRequirements(() => Errand));

    protected TraitMissingRequirements MissingRequirements { get; }

    /// <summary>The state of the layout's captain group.</summary>
    protected virtual string CaptainState => Errand.CaptainUse.State;

    protected sealed override void Begin(TPlace place)
    {
        base.Begin(place);
        MapButton(btnSend, () => Send(force: false));
        View.CurrentState = grpSlots is not null && place.Slots >= 2 ? "SHOW_SLOTS" : "HIDE_SLOTS";
        lblSlots?.Text = UIText.Of(place.Slots);
        Begin(Errand);
    }

    protected sealed override void Draw(TPlace place)
    {
        // Another ship is chosen, or the next wish wants a larger one. What has been earned is shown, whatever the ship.
        if (Errand.Stage == Stage.Open && Reach.IsUnreachable(place))
        {
            HandBack();
            return;
        }
        base.Draw(place);
        if (!Started)
            return;
        View.CurrentState = CaptainState;
        View.SetSwitch("CHOOSE_SHIP", Ship is null);
    }

    /// <summary>A load of sailors that the player can fill only in part is asked about first.</summary>
    protected override void Send(bool force)
    {
        if (Errand.CanSend(force))
        {
            OnSending();
            Errand.KeepChoice();
            Close();
            Sail(Errand, force);
        }
        else if (Errand.CanSend(force: true))
        {
            GameContext.UI.Show(UIView.BuySailors, UILayerType.Window2, BuySailorsData.For(Errand, Answer));
        }
        else if (Errand.IsClosed)
        {
            GameContext.UI.Show(UIView.TextHint, UILayerType.TooltipLayer, new TextHintData(TextHint.PlaceClosed), ViewBounds);
        }
    }
}
