namespace Ostrel.Game.Models;

/// <summary>A chest as windows show it: its look, and what its owner has put into it.</summary>
public sealed class ChestRewardProvider : IDisposable
{
    private static readonly Logger Log = Logger.Of<ChestRewardProvider>();

    public string? NameLoc { get; private set; }

    public string? UiTexture { get; private set; }

    /// <summary>Null until the contents are known.</summary>
    public IReadOnlyList<IReward>? Rewards { get; private set; }

    public UISignal0 OnRewardsUpdate { get; } = new();

    /// <summary>The skeleton that plays when it opens; null for a chest that does not move.</summary>
    public string? Spine { get; private set; }

    public string? SpineUIState { get; private set; }

    public void SetUIFromDef(int defId, ObjectType type)
    {
        var definition = GameContext.Definitions.GetDefinition(type, defId, logMissingDefinition: false);
        if (definition is null)
            Log.Warn("setUIFromDef: missing definition defId {0} type {1}", defId, type);
        else if (definition is IChestDefinition chest)
            (NameLoc, UiTexture) = (chest.NameLoc, chest.UiTexture);
    }

    public void SetCustomNameLoc(string? value) => NameLoc = value;

    public void SetCustomUITexture(string? value) => UiTexture = value;

    public void SetSpine(string? spine, string? uiState) => (Spine, SpineUIState) = (spine, uiState);

    public void SetRewards(IReadOnlyList<IReward> rewards)
    {
        Rewards = rewards;
        OnRewardsUpdate.Dispatch();
    }

    /// <summary>At once, or as soon as the contents are known. Whoever asks first is served first.</summary>
    public void WhenFilled(Action<IReadOnlyList<IReward>> use)
    {
        if (Rewards is { } rewards)
            use(rewards);
        else
            OnRewardsUpdate.AddOnce(() => WhenFilled(use));
    }

    public void Dispose() => OnRewardsUpdate.RemoveAll();
}
