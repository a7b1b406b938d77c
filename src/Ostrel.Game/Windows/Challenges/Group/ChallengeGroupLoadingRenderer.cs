namespace Ostrel.Game.Windows;

/// <summary>Stands in for the ranking of a challenge until the server has sent it.</summary>
public sealed class ChallengeGroupLoadingRenderer : Row<ChallengeData>
{
    protected override void Draw(ChallengeData challenge) => View.CurrentState = "LOADING";
}
