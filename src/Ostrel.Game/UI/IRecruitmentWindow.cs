namespace Ostrel.Game.UI;

/// <summary>The tavern as its badges see it: what the player is looking at is no news.</summary>
public interface IRecruitmentWindow
{
    bool IsInGachaTab { get; }
}
