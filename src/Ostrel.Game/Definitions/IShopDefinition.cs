namespace Ostrel.Game.Definitions;

/// <summary>What the shop of the city or of the port may sell.</summary>
public interface IShopDefinition
{
    bool Hide { get; }

    int ShopOrderId { get; }
}
