/*
 * Fills the lists of all packaged views with growing numbers of rows and collects layout faults.
 * FaultOf tests one list with one count and returns null if it is fine. Faults are gathered first
 * and asserted together, so one run names every list that fails.
 */
namespace Ostrel.Game.Tests;

public sealed class ListLayoutTests : HeadlessUi
{
    /// <summary>Nobody scrolls for less: the rows are a little too large for their list.</summary>
    private const int Hair = 12;

    [Fact]
    public void WhatFitsIntoAListOfTheGameDoesNotScrollAndTheLastRowCanBeSeen()
    {
        List<string> faults = [];
        foreach (var model in GameContext.UIFactory.UIPackage!.Models.Order())
        {
            using var view = GameContext.UIFactory.GenerateView(model);
            foreach (var (id, list) in view.ComponentsMap!.Where(static named => named.Value is ListControl { ModelRenderer: not null })
                .Select(static named => (named.Key, (ListControl)named.Value)))
            {
                // Going one past two full pages covers lists that are partly filled, exactly full
                // and just overflowing.
                for (var count = 1; count <= (2 * list.ItemsPerPage) + 1; count++)
                {
                    if (FaultOf(list, count) is { } fault)
                        faults.Add($"{model} {id} with {count} rows: {fault}");
                }
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static string? FaultOf(ListControl list, int count)
    {
        list.DataProvider = ListProvider.CreateFrom(Enumerable.Range(0, count).Cast<object?>());
        // The same list serves one count after another, so the scroll position left by the last
        // one must go.
        list.ScrollPosition = 0;
        var isHorizontal = list.Orientation == Axis.Horizontal;
        // Two cases are faults: a range above 0 but under 12, and any scrolling although the last
        // row already ends inside the viewport.
        if (list.MaxScrollPosition is > 0 and < Hair || (list.MaxScrollPosition > 0 && EndOf(count - 1) <= list.ViewportSize))
            return $"it scrolls by {list.MaxScrollPosition}";
        list.ScrollPosition = list.MaxScrollPosition;
        return EndOf(count - 1) is var end && end > list.ViewportSize + Hair ? $"the last row ends at {end} of {list.ViewportSize}" : null;

        // Where the item is seen to end along the list; nowhere, while no row shows it.
        double EndOf(int item)
        {
            // Infinity fails the comparison above and exceeds the limit below, so an unseen last
            // row is reported as a fault at the end of the scroll.
            if (list.RendererPool.FirstOrDefault(row => row.Index == item) is not { } shown)
                return double.PositiveInfinity;
            var corner = shown.View.LocalToGlobal(new GPoint(shown.View.Width, shown.View.Height));
            var start = list.LocalToGlobal(default);
            return isHorizontal ? corner.X - start.X : corner.Y - start.Y;
        }
    }
}
