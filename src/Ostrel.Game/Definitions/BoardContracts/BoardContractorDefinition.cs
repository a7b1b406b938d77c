/*
 * Carries the image, name key and large picture of one contractor. InitBy fills them from the
 * data, and until it has run BigPicture is an empty picture of size 0 by 0, so readers of it never
 * meet null.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A face of the board of contracts.</summary>
public sealed class BoardContractorDefinition : Definition
{
    public string? Image { get; private set; }

    public string? ContractorNameLoc { get; private set; }

    /// <summary>The data spell its height "heigh".</summary>
    public BoardContractorPicture BigPicture { get; private set; } = new(null, 0, 0);

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Image = data.Text("image");
        ContractorNameLoc = data.Text("contractor_name_loc");
        BigPicture = new BoardContractorPicture(data.Text("big_image"), data.Number("width"), data.Number("heigh"));
    }
}

public sealed record BoardContractorPicture(string? Image, double Width, double Height);
