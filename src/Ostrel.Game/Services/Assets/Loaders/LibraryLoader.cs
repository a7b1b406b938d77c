namespace Ostrel.Game.Services;

/// <summary>The game runs no code that it has loaded: every try fails.</summary>
internal sealed class LibraryLoader(AssetRequest request, ContentSource source) : BaseLoader(request, source)
{
    protected override Task<object> LoadAsync(CancellationToken stop) => throw new GameError("Not implemented");
}
