namespace Ostrel.Game.Scenes;

/// <summary>The clouds of one outpost while they fade together, from where the first of them stands.</summary>
internal sealed class FogTweenData(List<FogView> fogToUpdate)
{
    public double Alpha
    {
        get;
        set
        {
            field = value;
            foreach (var piece in fogToUpdate)
                piece.Alpha = Math.Max(0, value);
        }
    } = fogToUpdate[0].Alpha;
}
