namespace Ostrel.Game;

/// <content>The end of a session, in the order in which its parts may still need each other.</content>
public static partial class GameContext
{
    /// <summary>Halts the game: nothing happens by itself any more, and everything can still be read.</summary>
    public static void Stop()
    {
        if (_slots is not { } slots)
            return;
        slots.CommunicationStack?.Stop();
        slots.SynchronizedTime?.Stop();
        slots.ModelsController?.Dispose();
        slots.CaptainsNewController?.Dispose();
        slots.ContractorsController?.Dispose();
        slots.MapModelController?.Dispose();
        slots.OutpostsModelController?.Dispose();
        slots.Barrels?.Dispose();
        slots.FacebookService?.Dispose();
        slots.PaymentService?.Dispose();
        slots.GameContextControl?.Stop();
        slots.CityScreen?.PauseInteraction();
        slots.TreasureHuntScreen?.PauseInteraction();
        slots.ScreenInteraction?.Dispose();
        Log.Info("stop() finished");
    }

    /// <summary>Ends the session, whatever part of it was built; the next value set begins a new one.</summary>
    /// <param name="disposeScenes">Runs last: windows and controls may still touch their scene when they stop.</param>
    public static void Dispose(Action? disposeScenes = null)
    {
        if (_slots is not { } slots)
            return;
        slots.SharedDispatcher?.AppDisposeStarted.Dispatch();
        Log.Info("calling dispose()");
        Stop();
        slots.PersonalGuideControllerNew?.Dispose();
        slots.GameContextControl?.Dispose();
        slots.UIService?.Dispose();
        slots.ThemeLoader?.Dispose();
        slots.AssetStorage?.Dispose();
        slots.MapModel?.Dispose();
        slots.GameValue?.Dispose();
        slots.OutpostsModel?.Dispose();
        slots.FriendsModel?.Dispose();
        slots.MuseumModel?.Dispose();
        slots.LostTreasures?.Dispose();
        slots.LeaderBoard?.Dispose();
        slots.BuildablesModel?.Dispose();
        slots.PlayerModel?.Dispose();
        slots.SharedDispatcher?.Dispose();
        slots.EventsModel?.Dispose();
        slots.SoundService?.Dispose();
        slots.SailorsModel?.Dispose();
        slots.NotificationModel?.Dispose();
        slots.SocialContracts?.Dispose();
        slots.CaptainsModel?.Dispose();
        slots.VesselsModel?.Dispose();
        slots.OffersModel?.Dispose();
        slots.ContractorsModel?.Dispose();
        slots.GlobalContractorsModel?.Dispose();
        slots.Quests?.Dispose();
        slots.SpecialPack?.Dispose();
        slots.SpecialPackNew?.Dispose();
        slots.Battlepasses?.Dispose();
        slots.TreasureHuntShop?.Dispose();
        slots.UIFactory?.Destroy();
        slots.VideoService?.Dispose();
        slots.OfferwallService?.Dispose();
        slots.IronSourceFacade?.Dispose();
        slots.AppTrackingTransparencyService?.Dispose();
        slots.Heartbeat?.Dispose();
        slots.MobileAppService?.Dispose();
        slots.AppsFlyerService?.Dispose();
        slots.TestersConsole?.Dispose();
        slots.Challenges?.Dispose();
        slots.ContentSettings?.Dispose();
        ContextEventDispatcher.RemoveAll();
        GTween.AbortAll();
        disposeScenes?.Invoke();
        CameraGroup.Cleanup();
        _slots = null;
        Log.Info("dispose() finished");
    }
}
