/*
 * Tags each opaque part once by its model's name, then Show sets visibility from the level and the
 * state of the sails. ShipViewAnim.Render builds on that visibility, so Show has to run before it.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Which parts of a ship's model show: its sails set or furled, and what its levels have added.</summary>
public sealed class ShipParts
{
    public const string UnfoldedName = "Model::unfolded";
    public const string FoldedName = "Model::folded";

    /// <summary>
    /// The number is read from behind this length, so a name has to begin with it.
    /// </summary>
    private const string UpgradeName = "Model::upgrade";
    private const int Unfolded = 100;
    private const int Folded = 200;

    /// <summary>
    /// Upgrade numbers share the tag with Unfolded and Folded, so they must keep off 100 and 200.
    /// </summary>
    private readonly (G3DPart Part, int Tag)[] _parts;

    public ShipParts(G3DPose pose) =>
        _parts = [.. pose.Parts.Where(static part => part.Model.IsOpaque).Select(static part => (part, TagOf(part.Model.Name)))];

    /// <summary>Null for a part that no level adds.</summary>
    public static int? UpgradeNumber(string name) =>
        name.Contains(UpgradeName, StringComparison.Ordinal) ? NumberText.ParseInt(name.AsSpan(UpgradeName.Length)) : null;

    public void Show(int level, bool isFolded)
    {
        foreach (var (part, tag) in _parts)
        {
            // Plain parts have tag 0 and show from level 1; upgrade 2 shows from level 3.
            part.Visible = tag switch
            {
                Unfolded => !isFolded,
                Folded => isFolded,
                < 0 => part.Visible,
                _ => level > tag,
            };
        }
    }

    private static int TagOf(string name) =>
        name.Contains(UnfoldedName, StringComparison.Ordinal) ? Unfolded
        : name.Contains(FoldedName, StringComparison.Ordinal) ? Folded
        : UpgradeNumber(name) ?? 0;
}
