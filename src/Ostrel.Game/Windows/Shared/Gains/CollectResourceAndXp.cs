/*
 * Turns a change into lines of entries, each a cloned label above a cloned icon, and lets the
 * lines rise and fade. Launch picks the layout by the type of the change. AddLine makes a group
 * that is already floating, AddEntry fills it, and PlaceAt or LayoutLine sets the places last,
 * because an entry's width depends on its text and picture. The base class closes the window when
 * the last movement has ended.
 */
namespace Ostrel.Game.Windows;

/// <summary>What an action has brought or cost rises from where it happened: amounts that stand on their icons.</summary>
public sealed class CollectResourceAndXp : FloatingPopup<BaseChangeData>
{
    public const double TweenOffsetY = 200;
    public const double RiseTime = 2.5;

    /// <summary>The middle of the captain's share, right of the cargo.</summary>
    private const double CaptainLineOffset = 300;
    private const double Gap = 10;
    private const double CargoGap = 8;

    /// <summary>Of an amount and its icon.</summary>
    private const double LineHeight = 116;

    /// <summary>Of the dark edge around the figures, which their measured width leaves out.</summary>
    private const double Rim = 8;

    // Every entry is a copy of these two.
    [Component] private Label lblValue = null!;
    [Component] private Image imgMaterial = null!;

    protected override void Launch(BaseChangeData data)
    {
        // A change of another type adds no line, so nothing runs and the base class closes the
        // window.
        switch (data)
        {
            case OneResourceChangeData one:
                var only = AddEntry(AddLine(), one.ObjectType, one.DefId, one.Amount);
                only.PlaceAt(-only.Width / 2);
                break;
            case TwoResourcesChangeData two:
                TwoResourcesChange(two);
                break;
            case ThreeResourceChangeData three:
                ThreeResourcesChange(three);
                break;
            case ShipCargoChangeData cargo:
                ShipCargoChange(cargo);
                break;
        }
        lblValue.Visible = imgMaterial.Visible = false;
    }

    /// <summary>Puts the entries side by side from 0 on, and returns their width.</summary>
    private static double LayoutLine(List<Entry> entries)
    {
        // Widths of 40 and 60 give the places 0 and 48 and a total of 108, as the gap after the
        // last entry is taken off again. An empty list would give -8, but AddXp supplies at least
        // one entry.
        var x = 0.0;
        foreach (var entry in entries)
        {
            entry.PlaceAt(x);
            x += entry.Width + CargoGap;
        }
        return x - CargoGap;
    }

    private void TwoResourcesChange(TwoResourcesChangeData change)
    {
        var line = AddLine();
        var left = AddEntry(line, change.ObjectType, change.DefId, change.Amount);
        // The gap is centred on the origin, not the pair: the left entry ends at -5 and the right
        // one starts at 5, however wide they are.
        left.PlaceAt(-Gap / 2 - left.Width);
        AddEntry(line, change.ObjectType2, change.DefId2, change.Amount2).PlaceAt(Gap / 2);
    }

    private void ThreeResourcesChange(ThreeResourceChangeData change)
    {
        var line = AddLine();
        var middle = AddEntry(line, change.ObjectType2, change.DefId2, change.Amount2);
        var left = AddEntry(line, change.ObjectType, change.DefId, change.Amount);
        // The second resource stands on the origin; the other two are placed from its edges, so
        // its width decides where they go.
        middle.PlaceAt(-middle.Width / 2);
        left.PlaceAt(-middle.Width / 2 - left.Width - Gap / 2);
        AddEntry(line, change.ObjectType3, change.DefId3, change.Amount3).PlaceAt(middle.Width / 2 + Gap);
    }

    private void ShipCargoChange(ShipCargoChangeData cargo)
    {
        var everybodys = GameContext.GameValue.XpMultiplier;
        var main = AddLine();
        List<Entry> goods = cargo.ObjectType is null ? [] : [AddEntry(main, cargo.ObjectType, cargo.DefId, cargo.Amount)];
        var width = LayoutLine([.. goods, .. AddXp(main)]);
        main.X = -width / 2;
        // The captain's share is one entry only: a cargo bonus goes before an experience bonus,
        // which needs at least 1 to appear.
        if (cargo.CargoBonus > 0 || cargo.XpBonusForSail >= 1)
        {
            var captain = AddLine();
            var share = cargo.CargoBonus > 0
                ? AddEntry(captain, cargo.ObjectType, cargo.DefId, cargo.CargoBonus)
                : AddEntry(captain, ObjectType.Xp, 0, (double)cargo.XpBonusForSail * cargo.XpMultiplier);
            share.PlaceAt(0);
            captain.X = CaptainLineOffset - share.Width / 2;
            // The main line stays centred unless it would come nearer than Gap to the captain's
            // share. With a share 100 wide, which starts at 250, a line of 400 stays at -200, but
            // one of 600 moves from -300 to -360.
            main.X = Math.Min(main.X, captain.X - Gap - width);
        }
        if (everybodys != 2)
            return;
        // While all experience counts twice, it rises a second time.
        var again = AddGroup();
        LayoutLine(AddXp(again));
        (again.X, again.Alpha) = (main.X, 0);
        // Float would start the rise at once, so this group gets its own movements: it appears
        // from 0.9 to 1 second, rises from 1 to 3.5 and fades from 2 to 3. The window therefore
        // stays open until 3.5 seconds.
        Run(GTween.Create(again).Delay(1).MoveY(-TweenOffsetY, RiseTime, GQuad.EaseOut));
        Run(GTween.Create(again).Delay(0.9).FadeTo(1, 0.1));
        Run(GTween.Create(again).Delay(2).FadeTo(0, 1));

        List<Entry> AddXp(UIGroup line)
        {
            List<Entry> entries = [AddEntry(line, ObjectType.Xp, 0, cargo.XpForSail)];
            // The part of the multiplier beyond the general one gets its own entry. With 4 against
            // a general 2, extra is 1, and 100 experience adds another +100; equal multipliers
            // give 0 and no entry.
            if (cargo.XpMultiplier / everybodys - 1 is > 0 and var extra)
                entries.Add(AddEntry(line, ObjectType.Xp, 0, extra * cargo.XpForSail));
            return entries;
        }
    }

    private UIGroup AddLine()
    {
        var line = AddGroup();
        // The movement changes only height and alpha, so callers are free to set X afterwards.
        Float(line, TweenOffsetY, RiseTime, LineHeight);
        return line;
    }

    private Entry AddEntry(UIGroup line, ObjectType? objectType, int defId, double amount)
    {
        var entry = new Entry(lblValue.Clone(), imgMaterial.Clone());
        entry.Icon.Picture.ShowResource(objectType, defId);
        entry.Label.Text = (amount > 0 ? "+" : "") + Utils.FormatNumber(amount);
        line.AddChild(entry.Label);
        line.AddChild(entry.Icon);
        return entry;
    }

    private readonly record struct Entry(Label Label, Image Icon)
    {
        /// <summary>A short number must not let its icon run into the next one.</summary>
        public double Width => Math.Max(Label.TextWidth + (2 * Rim), Icon.Width);

        /// <summary>
        /// Centres the label and the icon within Width, with the icon's foot on the line's origin.
        /// A text of 100 over an icon of 60 makes the entry 116 wide, with the label at x + 8 and
        /// the icon at x + 28.
        /// </summary>
        public void PlaceAt(double x)
        {
            (Label.X, Label.Y) = (x + (Width - Label.TextWidth) / 2, -(Label.TextHeight + Icon.Height));
            (Icon.X, Icon.Y) = (x + (Width - Icon.Width) / 2, -Icon.Height);
        }
    }
}
