using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Gallery;

/// <summary>The city as the player finds it, at a zoom and a place of choice: drag it, turn the wheel.</summary>
internal sealed class HarbourScene(string zoom, string x, string y) : GProject
{
    public HarbourScene()
        : this("1", "1972", "1019")
    {
    }

    public override void Init() =>
        PackedHarbour.Open(NumberText.ParseNumber(zoom)).SetCameraToPosition(NumberText.ParseNumber(x), NumberText.ParseNumber(y), 0);
}
