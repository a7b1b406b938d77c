namespace Ostrel.Game.Commands;

/// <summary>What follows the video of a barrel: a word at the barrel and, when it was watched to the end, its reward.</summary>
public sealed class OpenVideoRewardBarrelCommand(BarrelModel barrel, bool isWatched) : CityCommand
{
    public override bool IsAllowed => GameContext.Barrels.IsShowingVideo(barrel);

    protected override void Act()
    {
        GameContext.Barrels.EndVideo();
        new ClickVideoRewardBarrelCommand(barrel.DefId, isWatched).Execute();
        GameContext.Control.City?.VideoRewardBarrelHint(barrel, isWatched);
        if (!isWatched || barrel.Definition is not VideoRewardBarrelDefinition { RewardMaterials: [var reward, ..] })
            return;
        GameContext.SoundService.PlayFx(barrel.Sound);
        Gain(barrel, reward.Type, reward.DefId, reward.Amount);
    }
}
