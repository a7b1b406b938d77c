using System.Globalization;

namespace Ostrel.Tests;

/// <summary>Steps that are the same at every place where ships fetch or trade, in either flow.</summary>
public abstract class TradingStory : SendingStory
{
    /// <summary>With room in the storehouse, and sailors for many voyages.</summary>
    protected static City Roomy(City city) => city.With(Material.Fish, 60).With(Material.Wood, 60).With(Material.Stone, 30).WithSailors(200);

    protected static int Number(string? text) => int.Parse([.. text!.Where(char.IsDigit)], CultureInfo.InvariantCulture);

    protected static ViewOnScreen Open(GamePlayer player, MapLocationModel place, UIView view, ShipModel? ship = null)
    {
        player.Visit(place.ObjectType, place.DefId, ship);
        return player.In(view);
    }

    /// <summary>The largest free ship that may sails there, and the window is closed afterwards.</summary>
    protected static ShipModel Send(GamePlayer player, MapLocationModel place, UIView view, Action<ViewOnScreen>? choose = null)
    {
        var ship = ShipsInService.Where(ship => ship.Cargo is null && place.CanBeServedBy(ship)).MaxBy(static ship => ship.Capacity)!;
        var older = !GameContext.Features.IsEnabled(Feature.NewShipflow);
        var window = Open(player, place, view, older ? ship : null);
        choose?.Invoke(window);
        if (older)
        {
            window.Press("btnSend");
        }
        else
        {
            SendFromList(window, ship);
            player.Wait(seconds: 1);
            player.Escape();
        }
        player.Wait(seconds: 1);
        Assert.Same(place, ship.MapLocation);
        return ship;
    }

    /// <summary>Dealers and suppliers open on the last choice, without their list.</summary>
    protected static void Choose(ScreenPart window, string list, int row)
    {
        if (!window.Sees(list))
            window.Press("btnBack");
        window.Row(list, row).Press("btnMaterial");
    }

    /// <summary>A captain of the older kind with a bonus of 4 boards the largest free ship.</summary>
    protected static void Hire(string bonus)
    {
        var kind = GameContext.Definitions.GetAll<CaptainDefinition>(ObjectType.Captain).First(captain => captain.BonusType == bonus);
        FreeShip.Captain = new CaptainModel(kind, 1, 5, GameContext.SynchronizedTime.Timestamp, 4, null);
    }

    protected static void BuySailors(GamePlayer player, bool older)
    {
        player.In(older ? UIView.BuySailors : UIView.BuySailors2).Press("btnBuy");
        player.PayGems();
    }
}
