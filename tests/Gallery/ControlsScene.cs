/*
 * Builds a single view from layout files and wires its controls so that each reacts when used.
 * Build looks controls up by id through its local Get, which throws when the id is unknown or the
 * type differs. Both lists show plain numbers from Items through the same Row class, each with its
 * own layout.
 */
using Devari2D;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>Every control in every state, to be used with mouse, wheel and finger.</summary>
internal sealed class ControlsScene : UiScene
{
    private static readonly string[] Layouts = ["controls", "galleryRow", "galleryTile"];

    protected override void Build()
    {
        // The lists below name the row and tile layouts, so all three are registered before
        // anything is generated.
        foreach (var name in Layouts)
            Factory.UIPackage!.AddModelFile($"model/{name}.txt", File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Layouts", name + ".txt")));
        var view = Factory.GenerateView("controls");
        Stage.AddChild(view.Root);

        var tabs = new ToggleGroup();
        tabs.AddToggle(Get<ToggleButton>("tabShips"));
        tabs.AddToggle(Get<ToggleButton>("tabNew"));
        tabs.Index = 0;

        // As the animations of the kit leave them while the pointer rests on them or holds them.
        for (var i = 0; i < 5; i++)
        {
            var (over, down) = (Get<Button>($"over{i}").AnimationData, Get<Button>($"down{i}").AnimationData);
            over.ScaleX = over.ScaleY = 1.04;
            down.ScaleX = down.ScaleY = 0.95;
            down.Y = 3;
        }

        var hold = Get<HoldDownButton>("btnHold");
        var count = 0;
        // The handler keeps the captured count between triggers; the first one shows 1.
        hold.OnTriggered.Add(() => hold.Text = UIText.Of(++count));
        var slider = Get<Slider>("slider");
        slider.OnValueChanged.Add(() => Get<Label>("lblSlider").Text = UIText.Of(slider.Value));
        var bar = Get<ProgressBar>("barGreen");
        // Goes to whichever end is farther from the current value, so repeated presses swing the
        // bar between 82 and 10.
        Get<Button>("btnSend").OnTriggered.Add(() => bar.AnimateValue(bar.Value > 50 ? 10 : 82, 800));
        Get<ModelRenderer>("renderer").SetData(Factory.GetTexture("treasure"));

        // Ten thousand items let scrolling be tried on a long list.
        Get<ListControl>("list").UpdateListNew<Row>("galleryRow").UpdateProviderPage(Items(10000), 0);
        var pages = Get<ListControl>("pages").UpdateListNew<Row>("galleryTile");
        pages.UpdateProviderPage(Items(8), 0);
        // After the last page it starts again at page 0.
        Get<Button>("btnPage").OnTriggered.Add(() => pages.Page = pages.Page == pages.LastPage ? 0 : pages.Page + 1);

        var tip = Framework.CreateGroup();
        (tip.Width, tip.Height) = (150, 60);
        tip.Skin = Factory.ResourceFactory!.GetResource("@Scale9Texture('tooltip',20,20,20,20)") as UITexture;
        tip.AddChild((Label)Factory.GenerateCustom("Label", "textHud"));
        ((Label)tip.GetChildAt(0)!).Text = "34 of 50";
        ((Label)tip.GetChildAt(0)!).LayoutData = new UILayoutData { Horizontal = 0, Vertical = 0 };
        Get<Button>("btnTip").Tooltip = tip;
        // Shown from the start, without waiting for the pointer.
        Get<Button>("btnTip").ShowTooltip(persistent: true);

        T Get<T>(string id) => (T)view.ComponentsMap[id];
    }

    /// <summary>
    /// Numbers from 1 to count, boxed as the int that Row.SetData tests for.
    /// </summary>
    private static ListProvider Items(int count) => ListProvider.CreateFrom(Enumerable.Range(1, count).Cast<object?>());

    private sealed class Row : BaseListController
    {
        [Component] private readonly Label lblName = null!;

        public override void SetData(object? data)
        {
            base.SetData(data);
            // Serves both layouts: one that has a btnSend shows "Red Gull 3" for item 3, the other
            // just "3". Data that is no int leaves the label as it was.
            if (data is int number)
                lblName.Text = View!.ComponentsMap!.ContainsKey("btnSend") ? $"Red Gull {number}" : UIText.Of(number);
        }
    }
}
