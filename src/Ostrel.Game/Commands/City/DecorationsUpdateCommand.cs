namespace Ostrel.Game.Commands;

/// <summary>Applies what the login says about the decoration slots.</summary>
public sealed class DecorationsUpdateCommand(JsonView? data) : BaseCommand
{
    protected override void Run()
    {
        if (data is not { } list)
            return;
        GameContext.Decorations.Read(list);
        GameContext.Decorations.DispatchChanged();
    }
}
