/*
 * Has the player select a free look in the shop and then equip it, with the lesson itself carrying
 * out the selection and the purchase after each touch.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player tries another look for a corner, and keeps it.</summary>
public sealed class DecorationShoppingGuideNew(PersonalTaskNew task) : DecorationLesson(task)
{
    protected override bool IsLearnt => HasDressedCorner;

    public override bool IsStartable()
    {
        if (!IsInFront(UIView.DecorationShop) || DecorationsGuideDelegate.GetDecorationShopList() is not { FirstFreeNonSelectedItem: { } skin })
            return false;
        Replace = [skin.NameLoc.Localized()];
        return true;
    }

    protected override async Task Run()
    {
        var shop = await Need(DecorationsGuideDelegate.GetDecorationShopList);
        // The index is taken once, before the selection, because afterwards the first free look
        // that is not selected would be a different one.
        var index = shop.GetFirstFreeNonSelectedItemIndex();
        shop.ScrollToItem(index);
        // Without a row there is nothing to touch, so the lesson ends before its first step.
        if (shop.GetListRenderer(index) is null)
            return;
        await Step();
        await Touch(() => shop.GetListRenderer(index)?.BtnSelect);
        shop.SelectFirstFreeNonSelectedItem();

        await Step();
        await Touch(() => DecorationsGuideDelegate.GetDecorationShopControls()?.GetEquipButton());
        DecorationsGuideDelegate.GetDecorationShopControls()!.BuyGuide();
        await Step();
    }
}
