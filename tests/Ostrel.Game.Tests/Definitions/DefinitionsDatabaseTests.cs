/*
 * Loads definition files from memory and checks which records end up under which kind. The name of
 * a file decides the kind, its items the records. Unfit records and files are passed over, while
 * text that is no JSON stops the load.
 */
using System.Text;

namespace Ostrel.Game.Tests.Definitions;

public sealed class DefinitionsDatabaseTests
{
    [Fact]
    public void FilesFillTheirKinds()
    {
        // Of the four materials one is left: id 0 and a missing id are skipped, and the later
        // record with id 3 replaces the earlier. The settings lack the outer "items" object, so
        // they fill nothing.
        var database = Load(
            ("material.json", """{"items":{"item":[{"def_id":3,"name":"fish"},{"def_id":0},{"name":"no id"},{"def_id":3,"name":"later"}]}}"""),
            ("music.old.json", """{"items":{"item":[{"def_id":1}]}}"""),
            ("Particle.json", """{"items":{"item":[{"def_id":1}]}}"""),
            ("settings.json", """{"item":[{"def_id":1}]}"""),
            ("readme.json", "[]"));

        Assert.Equal("later", database.GetDefinition(ObjectType.Material, 3)?.Name);
        Assert.Single(database.GetData(ObjectType.Material)!.Values);
        Assert.Null(database.GetDefinition(ObjectType.Material, 0));
        Assert.NotNull(database.GetDefinition(ObjectType.Music, 1)); // the name ends at its first dot
        Assert.Null(database.GetData(ObjectType.Particle)); // names are case-sensitive
        Assert.Null(database.GetData(ObjectType.Settings));
        Assert.Null(database.GetDefinition(ObjectType.Ship, 1, logMissingDefinition: false));
    }

    [Fact]
    public void AFileThatIsNoJsonFailsWithItsName()
    {
        // The message must name the file, as a load takes many at once.
        var error = Assert.Throws<DefinitionsLoadException>(() => Load(("material.json", "<html>")));

        Assert.Contains("material.json", error.Message, StringComparison.Ordinal);
    }

    /// <summary>
    /// Load takes raw bytes, so the text is encoded as UTF-8 first.
    /// </summary>
    private static DefinitionsDatabase Load(params (string Name, string Json)[] files) =>
        DefinitionsDatabase.Load(files.Select(file =>
            KeyValuePair.Create(file.Name, (ReadOnlyMemory<byte>)Encoding.UTF8.GetBytes(file.Json))));
}
