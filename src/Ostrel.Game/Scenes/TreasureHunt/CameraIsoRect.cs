namespace Ostrel.Game.Scenes;

/// <summary>Tiles by their rows (x + y) and columns (x - y) on the screen; the ends are not part of it.</summary>
public readonly record struct CameraIsoRect(int VerticalFrom, int VerticalTo, int HorizontalFrom, int HorizontalTo)
{
    public CameraIsoRectIterator GetEnumerator() => new(this);
}

/// <summary>From the back row to the front, without asking whether a tile is on the map.</summary>
public struct CameraIsoRectIterator(CameraIsoRect rect)
{
    private int _currentVertical = rect.VerticalFrom - 1;
    private int _currentHorizontal = rect.HorizontalTo;

    public readonly IsoPoint Current => new((_currentVertical + _currentHorizontal) / 2, (_currentVertical - _currentHorizontal) / 2);

    public bool MoveNext()
    {
        // Only every second column of a row holds a tile.
        _currentHorizontal += 2;
        while (_currentHorizontal >= rect.HorizontalTo && _currentVertical < rect.VerticalTo)
        {
            _currentVertical++;
            _currentHorizontal = rect.HorizontalFrom + ((_currentVertical + rect.HorizontalFrom) & 1);
        }
        return _currentVertical < rect.VerticalTo;
    }
}
