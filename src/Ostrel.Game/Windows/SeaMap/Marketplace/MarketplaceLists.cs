/*
 * Keeps the two lists of a marketplace in step with its errand. A tap changes the errand and calls
 * the window's redraw; the window then calls Show, which reads the errand back, derives the chosen
 * rows and signals them through two shared selection objects. The choice therefore lives in the
 * errand, and the indexes only mirror it. Scroll positions are kept in the marketplace model, so
 * they outlast the window.
 */
namespace Ostrel.Game.Windows;

/// <summary>The two lists of a marketplace's window, of goods and of their trades, and the choosing in them. The window owns it.</summary>
public sealed class MarketplaceLists : IDisposable
{
    private static readonly Logger Log = Logger.Of<MarketplaceLists>();

    private readonly MarketplaceErrand _errand;
    private readonly ListControl _inputs, _outputs;
    private readonly SelectedMarketData _selectedInput, _selectedProfit;
    private readonly Action _redraw;

    /// <param name="redraw">Of the window, which calls <see cref="Show"/> in it.</param>
    public MarketplaceLists(BaseViewController window, MarketplaceErrand errand, ListControl inputs, ListControl outputs, Action redraw)
    {
        (_errand, _inputs, _outputs, _redraw) = (errand, inputs, outputs, redraw);
        (_selectedInput, _selectedProfit) = (new SelectedMarketData(errand), new SelectedMarketData(errand));
        (inputs.RendererContext, outputs.RendererContext) = (_selectedInput, _selectedProfit);
        window.MapChoice(inputs, SetInputIndex);
        window.MapChoice(outputs, SetOutputIndex);
        window.MapListener(GameContext.EventsModel, EventsModelEvent.EventsActivated, OnEventsActivated);
        window.MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, OnEventsDeactivated);

        // Show refreshes as well but ignores the result, so a locked trade is explained only here
        // and after a tap on goods.
        Explain(errand.Refresh());
        Show();
        // Restored once Show has filled the lists, and before OnScroll listens, so that the
        // filling cannot write to the saved positions.
        inputs.ScrollPosition = Marketplace.MaterialsScroll;
        outputs.ScrollPosition = Marketplace.ProfitScroll;
        window.MapSignal(inputs.OnScrollPositionChanged, OnScroll);
        window.MapSignal(outputs.OnScrollPositionChanged, OnScroll);
    }

    private MarketplaceModel Marketplace => _errand.Place;

    /// <summary>Null, and a warning, for anything but goods and experience.</summary>
    public static string? OutputName(MarketplaceOutputDefinition trade)
    {
        if (trade.OutputType == ObjectType.Material)
            return Material.NameLoc(trade.OutputId).Localized();
        if (trade.OutputType == ObjectType.Xp)
            return "XP";
        Log.Warn("Output type unknown {0}", trade.OutputType);
        return null;
    }

    /// <summary>Brings the errand and both lists up to date. Goods that have become locked are dropped without a word.</summary>
    public void Show()
    {
        _errand.Refresh();
        var trade = _errand.Trade;
        // FindIndex gives -1 without a trade, and also when its goods are no longer among the
        // inputs.
        _selectedInput.Selected = _errand.Offer.Inputs.ToList().FindIndex(input => input.Id == trade?.InputId);
        _selectedProfit.Selected = trade is null ? -1 : _errand.Trades.ToList().IndexOf(trade);
        _inputs.ShowIfChanged<MarketplaceInputRenderer>(_errand.Offer.Inputs);
        _outputs.ShowIfChanged<MarketplaceOutputRenderer>(_errand.Trades);
        // Sent even if neither list was filled anew, because the highlight can move while the
        // items stay the same.
        _selectedInput.OnUpdate.Dispatch();
        _selectedProfit.OnUpdate.Dispatch();
    }

    public void Back()
    {
        Click();
        _errand.Forget();
        _redraw();
    }

    public void Dispose()
    {
        _selectedInput.Dispose();
        _selectedProfit.Dispose();
    }

    private static void Click() => GameContext.SoundService?.PlayFx(FxKey.UiClicked);

    private void Explain(MarketplaceOutputDefinition? locked)
    {
        if (locked is not null)
            GameContext.UI.Show(_errand.OlderFlow ? UIView.MarketplaceMaterialInfo : UIView.MarketplaceMaterialInfo2, UILayerType.Popup, locked);
    }

    private void SetInputIndex(int index)
    {
        if (index == _selectedInput.Selected)
            return;
        // Asked before ChooseInput can set a trade, so the first choice of goods makes no click
        // here.
        if (_errand.Trade is not null)
            Click();
        // The index is only valid because Show gave the list these same inputs in this order. The
        // trades below rely on the same rule.
        Explain(_errand.ChooseInput(_errand.Offer.Inputs[index].Id));
        _redraw();
    }

    private void SetOutputIndex(int index)
    {
        if (index == _selectedProfit.Selected)
            return;
        Click();
        _errand.Choose(_errand.Trades[index]);
        _redraw();
    }

    /// <summary>A list that is filled anew jumps to 0, so that position says nothing about the player.</summary>
    private void OnScroll()
    {
        // One handler serves both lists, so each position is checked by itself.
        if (_inputs.ScrollPosition != 0)
            Marketplace.MaterialsScroll = _inputs.ScrollPosition;
        if (_outputs.ScrollPosition != 0)
            Marketplace.ProfitScroll = _outputs.ScrollPosition;
    }

    private void OnEventsActivated(EventsModelEvent activated) => _redraw();

    private void OnEventsDeactivated(EventsModelEvent deactivated)
    {
        // The errand must learn of the ended events before the redraw, which draws from what it
        // holds.
        _errand.OnEventsEnded(deactivated.Events);
        _redraw();
    }
}
