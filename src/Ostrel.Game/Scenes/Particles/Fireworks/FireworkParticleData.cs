namespace Ostrel.Game.Scenes;

/// <summary>A show of stars: where on the stage they burst, and how many are still to come.</summary>
public sealed record FireworkParticleData(int DefId, int Left, int Right, int Top, int Bottom, int KillY) : ParticleData(DefId)
{
    /// <summary>The corners of a star, and how many of them each of its lines goes on. Every one comes round to all its corners.</summary>
    private static readonly (int Points, int Jump)[] Presets =
        [(17, 6), (11, 6), (13, 6), (11, 5), (10, 7), (21, 10), (9, 8), (13, 10), (16, 9), (12, 7)];

    /// <summary>It may be raised while the show runs.</summary>
    public int Count { get; set; }

    public static (int Points, int Jump) GetRandomPreset() => Presets[Utils.RandomNumber(0, Presets.Length - 1)];
}
