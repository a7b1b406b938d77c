/*
 * Answers messages from the communication stack with dialogs, and hurries the stack when the
 * player's experience makes a level due. OpenRateBox stands apart: Init calls it once the models
 * are filled.
 */
using System.Text.Json;

namespace Ostrel.Game.Windows;

/// <content>What the server says that no model owns.</content>
public sealed partial class ModelsController
{
    private static void OnPushItem(CommunicationStackEvent pushed) => ShowPushItemDialog(pushed.Data, claim: true);

    private static void OnPushItemShowOnly(CommunicationStackEvent pushed) => ShowPushItemDialog(pushed.Data, claim: false);

    /// <summary>
    /// Missing data becomes a default JsonElement, so both handlers can pass on an event without a
    /// payload. The claim flag is handed to every row of "item".
    /// </summary>
    private static void ShowPushItemDialog(JsonElement? data, bool claim) =>
        PresentDelivery.Show([.. new JsonView(data ?? default).Array("item").Select(row => new PushItemData(row, claim))]);

    private static void OpenRateBox()
    {
        // A delay of 0 still sets the trigger; a negative one sets none.
        if (GameContext.PlayerModel.ShowRatingPopupDelay is >= 0 and var delay)
            RateBox.SetTrigger(delay);
    }

    /// <summary>Nobody should have to wait for his new level.</summary>
    private static void OnXpChanged(PlayerModelEvent changed)
    {
        // Experience changes often, so the stack is hurried just when a level is actually due.
        if (GameContext.PlayerModel.IsLevelDue)
            GameContext.CommunicationStack.Hurry();
    }

    private void MapServerListeners()
    {
        var stack = GameContext.CommunicationStack;
        _eventMap.Map(GameContext.PlayerModel, PlayerModelEvent.XpChanged, OnXpChanged);
        _eventMap.Map(stack, CommunicationStackEvent.LostConnection, static _ => ConnectionInfo.Open());
        _eventMap.Map(stack, CommunicationStackEvent.PushItem, OnPushItem);
        _eventMap.Map(stack, CommunicationStackEvent.PushItemShowOnly, OnPushItemShowOnly);
    }
}
