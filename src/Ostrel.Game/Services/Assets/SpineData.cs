namespace Ostrel.Game.Services;

/// <summary>The files of a skeleton: its bones and movements as JSON, the places of its parts on the page, and the page.</summary>
public sealed record SpineData(string Anim, string Atlas, GTexture Texture);
