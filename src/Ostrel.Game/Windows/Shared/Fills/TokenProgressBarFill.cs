namespace Ostrel.Game.Windows;

/// <summary>The steps by which tokens improve a ship, as a row of images in which each lies over its right neighbour.</summary>
public sealed class TokenProgressBarFill
{
    // The order of the textures in the layouts.
    public const int Current = 0;
    public const int Next = 1;
    public const int Background = 2;
    public const int Possible = 3;

    private const int Gap = 2;

    private readonly MultiTextureImage[] _ordered;
    private int? _current;

    public TokenProgressBarFill(Group grpBar, int totalTokens)
    {
        var pattern = grpBar.GetChildAt(0)!;
        var (width, height) = (pattern.Width, pattern.Height);
        _ordered = StarRows.MakeRow(grpBar, totalTokens);
        for (var i = 0; i < _ordered.Length; i++)
        {
            // The hidden ones too: whichever stands first is the pattern of the next row in this group.
            (_ordered[i].Width, _ordered[i].Height) = (width, height);
            _ordered[i].LayoutData = new UILayoutData { Vertical = 0, Left = NumberUtils.Round((width + Gap) * i) };
        }
        grpBar.RemoveChildren();
        for (var i = _ordered.Length - 1; i >= 0; i--)
            grpBar.AddChild(_ordered[i]);
    }

    /// <summary>A step that was just taken pulses.</summary>
    public void Update(int current, int max, bool showNext = true)
    {
        for (var i = 0; i < _ordered.Length; i++)
            _ordered[i].TextureIndex = i < current ? Current : i == current && showNext ? Next : i < max ? Possible : Background;
        if (_current is { } before && before != current && current >= 1 && current <= _ordered.Length)
            StarRows.Pulse(_ordered[current - 1], 2, 0.8);
        _current = current;
    }
}
