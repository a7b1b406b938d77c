/*
 * Opens a chest on the hunt's map if the player can pay all it needs: the tile is marked used, the
 * materials are taken, and a window is shown on a provider that waits for the contents.
 */
namespace Ostrel.Game.Commands;

/// <summary>Opens a chest. Its window waits for the server to say what is in it.</summary>
public sealed class TreasureHuntClaimChest(IsoPoint position) : TreasureHuntCommand
{
    /// <summary>
    /// Amounts of the same material are summed first: needs of 3 and 4 ask for 7, though a stock of
    /// 5 would cover each alone.
    /// </summary>
    public override bool IsAllowed => IsRunning
        && Hunt.TileAt(position.X, position.Y) is { IsChest: true, ChestsetProps: { } chest }
        && chest.OpenRequirements.GroupBy(static needed => needed.MaterialId, static needed => needed.Amount)
            .All(static needed => Materials.GetAmount(needed.Key) >= needed.Sum());

    protected override void Act()
    {
        // The tile and its chest are taken as present because IsAllowed has matched both.
        var tile = Hunt.TileAt(position.X, position.Y)!;
        var chest = tile.ChestsetProps!;
        tile.IsUsed = true;
        foreach (var needed in chest.OpenRequirements)
            Materials.RemoveMaterialPlayer(needed.MaterialId, needed.Amount);
        // The waiting provider is created before the task goes out.
        Show(chest, GameContext.TreasureHuntRewards.CreateWaitingProvider(chest.ChestsetDefId, ObjectType.Chestset));
        Tasks.AddTask(new TileMapOpenChestSetTask(Hunt.CurrentMapDefId, position.X, position.Y, Player.Level), triggerUpdate: true);
        Hunt.DispatchChanged();
    }

    protected override void Refuse() => RefuseOnMap("Claim");

    private static void Show(TileMapChestsetPropertiesDefinition chest, ChestRewardProvider provider)
    {
        // Without a UI the chest is still opened, only not shown.
        if (GameContext.UI is null)
            return;
        // If any of these conditions fails, the plain popup below is used.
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
