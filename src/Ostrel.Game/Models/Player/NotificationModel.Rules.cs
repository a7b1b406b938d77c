using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Game.Models;

/// <summary>Which things deserve a badge.</summary>
public sealed partial class NotificationModel
{
    private readonly EventMap _listeners = new();

    public void Recalculate()
    {
        Log.Debug("Recalculate notifications.");
        DeleteOldVersions();
        DispatchUpdate();
    }

    private void Watch() => _listeners.Map(GameContext.ContentSettings, ContentSettingsEvent.ContentVersionUpdate, OnContentVersionUpdate);

    private void OnContentVersionUpdate(ContentSettingsEvent update)
    {
        _newContentVersion = GameContext.ContentSettings.NewContentVersion;
        Recalculate();
    }

    private void DeleteOldVersions()
    {
        var versions = _items.Select(static item => item.VersionId).Reverse().Distinct();
        foreach (var version in versions.Where(version => version != NoVersion && version != _newContentVersion).ToList())
        {
            GameContext.CommunicationStack.AddTask(new NotificationTask(NotificationTask.Remove) { VersionId = version });
            Log.Info("Delete version: {0}", version);
            _items.RemoveAll(item => item.VersionId == version);
        }
    }
}
