/*
 * Holds the settings record from which ContentSettings takes the content version in force,
 * provided the record's name is "Current".
 */
namespace Ostrel.Game.Definitions;

public sealed class ContentSettingsDefinition : Definition
{
    public int ContentVersion { get; private set; }

    public bool NewInShop { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        ContentVersion = data.Int("content_version");
        NewInShop = data.Flag("new_in_shop");
    }
}
