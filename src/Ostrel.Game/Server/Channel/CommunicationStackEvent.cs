using System.Text.Json;

namespace Ostrel.Game.Server;

public sealed class CommunicationStackEvent(EventType<CommunicationStackEvent> type, int collectionId = -1) : ContextEvent(type.Name)
{
    /// <summary>A batch could not be sent, however often it was tried; the player has to ask for more.</summary>
    public static readonly EventType<CommunicationStackEvent> LostConnection = new("CommunicationStackEvent.LOST_CONNECTION");

    /// <summary>The server has taken a batch. What it pushed along is not applied yet; the whole answer is the data.</summary>
    public static readonly EventType<CommunicationStackEvent> ResponseRecieved = new("CommunicationStackEvent.RESPONSE_RECIEVED");

    /// <summary>What the server pushed is applied.</summary>
    public static readonly EventType<CommunicationStackEvent> ResponseParsed = new("CommunicationStackEvent.RESPONSE_PARSED");

    /// <summary>The server gives the player something; the data say what.</summary>
    public static readonly EventType<CommunicationStackEvent> PushItem = new("CommunicationStackEvent.PUSH_ITEM");

    /// <summary>As <see cref="PushItem"/>, but the player has it already.</summary>
    public static readonly EventType<CommunicationStackEvent> PushItemShowOnly = new("CommunicationStackEvent.PUSH_ITEM_SHOW_ONLY");

    /// <summary>The answered batch; -1 where none is meant.</summary>
    public int CollectionId { get; } = collectionId;

    public JsonElement Data { get; init; }
}
