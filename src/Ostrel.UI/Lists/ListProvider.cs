using Devari2D;

namespace Ostrel.UI;

/// <summary>The items of a list. Adding and removing tells the lists that show them.</summary>
public sealed class ListProvider : IHaveUIProperties, IDisposable
{
    /// <summary>Any number of items changed.</summary>
    public const int AllItems = -1;

    public static readonly UIClass Class = new(
        "ListProvider",
        null,
        UIProperty.Of<ListProvider, List<object?>>("data", "Array<Dynamic>", p => p.Data, (p, v) => p.Data = v));

    private UISignal1<int>? _dataProviderUpdate;

    public UIClass UIClass => Class;

    /// <summary>Shared with whoever set it. Setting it tells nobody.</summary>
    public List<object?>? Data { get; set; }

    public int Length => Data?.Count ?? 0;

    /// <summary>Carries the index of the changed item, or <see cref="AllItems"/>.</summary>
    public UISignal1<int> DataProviderUpdate => _dataProviderUpdate ??= new UISignal1<int>();

    public static ListProvider CreateFrom(List<object?> items) => new() { Data = items };

    /// <summary>A list of its own with the given items.</summary>
    public static ListProvider CreateFrom(IEnumerable<object?> items) => CreateFrom(items.ToList());

    public object? GetItemAt(int index) => (uint)index < (uint)Length ? Data![index] : null;

    public int GetItemIndex(object? item) => Data?.IndexOf(item) ?? -1;

    /// <summary>Without an index it appends; an item that stands there already is replaced.</summary>
    public void AddItemAt(object? item, int index = -1)
    {
        Write(item, index < 0 ? Length : index);
        _dataProviderUpdate?.Dispatch(AllItems);
    }

    /// <summary>Replaces one item; only its row is drawn anew.</summary>
    public void SetItemAt(object? item, int index)
    {
        if (index < 0)
            return;
        Write(item, index);
        _dataProviderUpdate?.Dispatch(index);
    }

    /// <summary>A negative index counts from the end. Gives the item, or null when there was none.</summary>
    public object? RemoveItemAt(int index)
    {
        if (index < 0)
            index = Math.Max(0, Length + index);
        var item = GetItemAt(index);
        if (index < Length)
            Data!.RemoveAt(index);
        _dataProviderUpdate?.Dispatch(AllItems);
        return item;
    }

    public void Dispose()
    {
        _dataProviderUpdate?.RemoveAll();
        _dataProviderUpdate = null;
    }

    private void Write(object? item, int index)
    {
        Data ??= [];
        while (Data.Count <= index)
            Data.Add(null);
        Data[index] = item;
    }
}
