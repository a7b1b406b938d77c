/*
 * Checks a list that shows many items through a few reused rows. The constructor registers a row
 * model and gives the list four places of 100 units. Fill then sets the row class and the items 0
 * to count - 1, so what Shown returns can be read as item numbers. Rows write their life cycle
 * into a static log, which tests use to count the rows built and to check the order of calls.
 */
using System.Text;

namespace Ostrel.UI.Tests;

public sealed class ListTests : UiTest
{
    private readonly ListControl _list;

    public ListTests()
    {
        Factory.UIPackage!.AddModelFile("model/row.txt", Encoding.UTF8.GetBytes("row\n  Group\n   width 100\n   height 50\n    Label\n     id lblText\n     textFormat @TextFormat('Test',16,0xFFFFFF)\n"));
        _list = new ListControl(Factory)
        {
            Width = 400,
            Height = 50,
            RendererPositions = [At(0), At(100), At(200), At(300)],
        };
        Stage.AddChild(_list);
        // The log is static and outlives a test, so each test has to start by emptying it.
        Row.Log.Clear();
    }

    [Fact]
    public void APageShowsItsItemsAndTheLastOneCanBeCropped()
    {
        Fill(10);
        // Ten items at four a page make pages 0 to 2, and the last begins at 2 * 400.
        Assert.Equal((400, 2, 800), (_list.PageSize, _list.LastPage, _list.MaxScrollPosition));
        Assert.Equal("0 1 2 3", Shown());

        _list.Page = 2;
        Assert.Equal("8 9", Shown());

        _list.CropLastPage = true;
        // Cropped, the list stops where its last item meets the edge: 10 * 100 - 400 = 600. That
        // is no whole page, yet it counts as page 2.
        Assert.Equal((600, 600, 2), (_list.MaxScrollPosition, _list.ScrollPosition, _list.Page));
        Assert.Equal("6 7 8 9", Shown());
        Assert.Equal(0, _list.RendererPool[0].View.LocalToGlobal(default).X);
    }

    [Fact]
    public void AListThatIsSizedLaterScrollsToItsLastItem()
    {
        // The list has no width of its own yet, and these places leave PercentX at its default,
        // unlike those from At. Its page size is known only once the layout has sized it: five
        // items at two a page end on page 2, at 2 * 500.
        var list = new ListControl(Factory) { RendererPositions = [new() { X = 0, Y = 0 }, new() { X = 50, Y = 0 }] };
        list.UpdateListNew<Row>("row").UpdateProviderPage(ListProvider.CreateFrom([1, 2, 3, 4, 5]), 0);
        list.LayoutData = new FillLayoutData();
        Stage.AddChild(list);
        Frame(count: 2);

        Assert.Equal((500, 1000), (list.PageSize, list.MaxScrollPosition));
    }

    [Fact]
    public void RowsAreBuiltWhenTheListIsFilled()
    {
        _list.ModelRenderer = "row";
        // The model alone builds nothing; the rows appear once there are items.
        Assert.Null(Root(0));

        _list.DataProvider = ListProvider.CreateFrom([1, 2]);

        Assert.NotNull(Root(0));
        Assert.Equal(400, _list.PageSize);
    }

    [Fact]
    public void OtherItemsEndAGlide()
    {
        _list.ScrollMode = Scroller.FluentMode;
        Fill(40);
        _list.ScrollToItem(30, 1000);
        Frame(count: 5);

        _list.UpdateProviderPage(ListProvider.CreateFrom([1, 2, 3, 4, 5, 6]), 0);
        // Long enough for the old glide to show itself if the new items had not ended it.
        Frame(count: 100);

        Assert.Equal(0, _list.WildScrollPosition);
    }

    [Fact]
    public void ASwipeTurnsOnePageOfRowsWithGaps()
    {
        _list.RendererPositions = [At(0), At(110), At(220)];
        _list.DragEnabled = true;
        Fill(5);

        Swipe();
        // Rows 110 apart make a page of 330. The swipe has to end exactly there, or the first row
        // would not stand at 0.
        Assert.Equal((1, "3 4", 0.0), (_list.Page, Shown(), _list.RendererPool[0].View.LocalToGlobal(default).X));

        _list.Page = 0;
        _list.CropLastPage = true;
        Swipe();
        // Cropping ends the list at 5 * 110 - 330 = 220, where item 2 comes first.
        Assert.Equal((1, "2 3 4"), (_list.Page, Shown()));

        void Swipe()
        {
            Press(300, 20);
            foreach (var x in (ReadOnlySpan<int>)[300, 270, 200, 100])
                Move(x, 20);
            Release(100, 20);
            Frame(50, count: 10);
        }
    }

    [Fact]
    public void AFluentListMovesTwoPagesOfRows()
    {
        _list.ScrollMode = Scroller.FluentMode;
        Fill(20);
        Assert.Equal(4, Row.Log.Count(static text => text == "create"));

        _list.ScrollPosition = 450;
        // At 450 the view cuts through items 4 and 8, so five rows are needed, and a second page
        // of rows joins the first four. Item 4 stands at 400 - 450 = -50.
        Assert.Equal((8, "4 5 6 7 8"), (_list.RendererPool.Count, Shown()));
        Assert.Equal(-50, Root(0).LocalToGlobal(default).X);

        _list.ScrollToItem(5);
        Assert.Equal(500, _list.ScrollPosition);
        _list.ScrollToNextItem();
        Assert.Equal(600, _list.ScrollPosition);
        _list.ScrollToPreviousItem();
        Assert.Equal(500, _list.ScrollPosition);
        _list.Width = 300;
        _list.ScrollToItem(5, align: ListControl.Center);
        // Item 5 begins at 500, and centring it leaves (300 - 100) / 2 = 100 in front.
        Assert.Equal(400, _list.ScrollPosition);
    }

    [Fact]
    public void ARowMayRemoveItsOwnItem()
    {
        // Takes the place of the row model from the constructor, so it has to come before the list
        // builds its rows.
        Factory.UIPackage!.AddModelFile("model/row.txt", Encoding.UTF8.GetBytes("row\n  Button\n   id btn\n   width 100\n   height 50\n   skin @Texture('box100x50')\n"));
        _list.UpdateListNew<Remover>("row");
        _list.RendererContext = _list;
        _list.UpdateProviderPage(ListProvider.CreateFrom([0, 1, 2]), 0);
        Frame();

        Click(150, 25);
        Frame(100, count: 5);
        Click(150, 25);

        // The first click removes item 1 and item 2 moves up into its place, so the same click
        // removes that as well.
        Assert.Equal([0], _list.DataProvider!.Data);
    }

    [Fact]
    public void TenThousandItemsNeedNoMoreRowsThanOnePage()
    {
        Fill(10000);
        _list.Page = 2000;

        Assert.Equal((4, "8000 8001 8002 8003"), (_list.RendererPool.Count, Shown()));
        Assert.Equal(4, Row.Log.Count(static text => text == "create"));
    }

    [Fact]
    public void ARowStartsWithItsItemAndStopsBeforeTheNextOne()
    {
        Fill(5);
        Row.Log.Clear();
        _list.Page = 1;
        // A row stops while it still has its old item and only then gets the next. Rows left
        // without an item get null, which is logged as "data " with nothing after it, and do not
        // start.
        Assert.Equal(["stop 0", "data 4", "start 4", "stop 1", "data ", "stop 2", "data ", "stop 3", "data "], Row.Log);

        Row.Log.Clear();
        _list.Dispose();
        // Only the row with an item is running and has to stop; all four are destroyed.
        Assert.Equal(["stop 4", "destroy", "destroy", "destroy", "destroy"], Row.Log);
    }

    [Fact]
    public void ChangedItemsReachTheirRowsAndSharedProvidersKeepOtherListeners()
    {
        Fill(3);
        var provider = _list.DataProvider!;
        var told = 0;
        provider.DataProviderUpdate.Add(_ => told++);

        provider.AddItemAt(3);
        provider.SetItemAt(10, 1);
        Assert.Equal("0 10 2 3", Shown());
        Assert.Equal(0, provider.RemoveItemAt(0));
        Assert.Equal("10 2 3", Shown());

        provider.AddItemAt(7, 4);
        // Adding at 4 to a list of three fills the skipped place 3 with null.
        Assert.Equal((5, null), (provider.Length, provider.GetItemAt(3)));

        _list.Dispose();
        provider.AddItemAt(1);
        // Four changes above and one after the list is gone. Disposing the list may remove only
        // its own listener from the provider.
        Assert.Equal(5, told);
    }

    [Fact]
    public void RowsReachTheirWindowAndAreReplacedWhole()
    {
        Fill(2);
        // Set after the rows were built, and still it has to reach them.
        _list.ControlSignal = new Devari2D.UISignal1<object?>();
        var told = new List<object?>();
        _list.ControlSignal.Add(told.Add);
        ((Row)_list.RendererPool[1].Controller!).Tell();
        Assert.Equal([1], told);

        Row.Log.Clear();
        _list.UpdateListNew<Row>("row");
        // A new row class destroys all the old rows, even those without an item, but keeps the
        // provider and its items.
        Assert.Equal(4, Row.Log.Count(static text => text == "destroy"));
        Assert.Equal("0 1", Shown());
    }

    [Fact]
    public void AScrollBarFollowsItsListAndLeadsIt()
    {
        var slider = new ListSlider(Factory)
        {
            Width = 400,
            Height = 20,
            Y = 100,
            Thumb = Texture("box20"),
            MinTrack = Texture("box20"),
            MaxTrack = Texture("box20"),
            ControlList = _list,
        };
        Stage.AddChild(slider);
        Fill(4);
        Frame();
        // Four items fit on one page, so there is nothing to scroll and the slider hides.
        Assert.False(slider.Visible);

        _list.DataProvider!.AddItemAt(4);
        // The slider counts in pages: a fifth item makes page 1 the last.
        Assert.Equal((true, 1), (slider.Visible, slider.Max));

        Click(390, 110);
        Assert.Equal((1, "4"), (_list.Page, Shown()));

        // Another provider is followed from now on, the old one no longer.
        Fill(12);
        Assert.Equal(2, slider.Max);
    }

    [Fact]
    public void ScrollingInsideAPageAllocatesNothing()
    {
        _list.ScrollMode = Scroller.FluentMode;
        Fill(100);
        // Warms up the same positions that are measured afterwards, so one-time allocations are
        // over by then.
        for (var i = 0; i < 300; i++)
            Step(i);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 90; i++)
            Step(i);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Step(int position)
        {
            // Stays between 1 and 98, inside the first row's 100 units, so no row has to take
            // another item.
            _list.ScrollPosition = 1 + (position % 98);
            Frame();
        }
    }

    private static Position At(double x) => new() { X = x, Y = 0, PercentX = false };

    private void Fill(int count)
    {
        // Sets the row class first and the items second, and replaces the provider of an earlier
        // call.
        _list.UpdateListNew<Row>("row").UpdateProviderPage(ListProvider.CreateFrom(Enumerable.Range(0, count).Cast<object?>()), 0);
        Frame();
    }

    private IBaseControl Root(int row) => ((NestedView)_list.RendererPool[row].View).Root!;

    /// <summary>
    /// Goes through the rows in pool order and leaves out those not started, which have no item.
    /// </summary>
    private string Shown() => string.Join(' ', _list.RendererPool
        .Where(static row => row.Controller is { IsStarted: true })
        .Select(static row => row.Controller!.Data));

    private sealed class Remover : BaseListController
    {
        /// <summary>
        /// Index is read at the click, not when the button is mapped, so it is right even after
        /// items have moved up.
        /// </summary>
        public override void Start() =>
            MapButton((Button)View!.ComponentsMap!["btn"], () => ((ListControl)Context!).DataProvider!.RemoveItemAt(Index));
    }

    private sealed class Row : BaseListController
    {
        public static List<string> Log { get; } = [];

        public override void Create()
        {
            Log.Add("create");
            base.Create();
        }

        public override void SetData(object? data)
        {
            Log.Add("data " + data);
            base.SetData(data);
        }

        public override void Start()
        {
            Log.Add("start " + Data);
            base.Start();
        }

        public override void Stop()
        {
            // Logged before the base call, while Data is still the item being left.
            Log.Add("stop " + Data);
            base.Stop();
        }

        public override void Destroy()
        {
            Log.Add("destroy");
            base.Destroy();
        }

        /// <summary>
        /// Sends the row's place among the items through the signal that it shares with the list.
        /// </summary>
        public void Tell() => ControlSignal!.Dispatch(Index);
    }
}
