using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;
using Ostrel.Game.UI;

namespace Ostrel.Game.Commands;

/// <summary>Opens a chest. Its window waits for the server to say what is in it.</summary>
public sealed class TreasureHuntClaimChest(IsoPoint position) : TreasureHuntCommand
{
    protected override void Run()
    {
        if (!IsRunning("Claim") || Hunt.TileAt(position.X, position.Y) is not { IsChest: true, ChestsetProps: { } chest } tile)
            return;
        if (chest.OpenRequirements.GroupBy(static needed => needed.MaterialId, static needed => needed.Amount)
            .Any(static needed => Materials.GetAmount(needed.Key) < needed.Sum()))
        {
            Log.Warn("Claim ({0}) is not allowed. Reason materials are missing at {1}", Hunt.CurrentMapDefId, position);
            return;
        }
        tile.IsUsed = true;
        foreach (var needed in chest.OpenRequirements)
            Materials.RemoveMaterialPlayer(needed.MaterialId, needed.Amount);
        Show(chest, GameContext.TreasureHuntRewards.CreateWaitingProvider(chest.ChestsetDefId, ObjectType.Chestset));
        Tasks.AddTask(new TileMapOpenChestSetTask(Hunt.CurrentMapDefId, position.X, position.Y, Player.Level), triggerUpdate: true);
        Hunt.DispatchChanged();
    }

    private static void Show(TileMapChestsetPropertiesDefinition chest, ChestRewardProvider provider)
    {
        if (GameContext.UI is null)
            return;
        if (chest is { UiChestDefId: > 0, RewardDialogType: TileMapRewardDialogType.Animated }
            && GameContext.Features.IsEnabled(Feature.AnimatedChest)
            && UIChestDefinition.GetChestByDefId(GameContext.Definitions, chest.UiChestDefId) is { } look)
        {
            provider.SetSpine(look.Spine, look.UiState);
            new ChestRewardOpenedNew(provider).InitView();
            return;
        }
        UI.Show(UIView.ChestRewardOpened, UILayerType.Popup, provider);
    }
}
