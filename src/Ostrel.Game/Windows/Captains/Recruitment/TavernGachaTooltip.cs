/*
 * Lists the captains a recruitment slot can bring and the percentage for each rarity. Begin reads
 * the slot's pool for the player's level, hands the captains to UpdateCaptains and the pairs of
 * rarity and chance to SharesOf, whose texts UpdateRarities puts beside the rarity names. The
 * horizontal group and the nested view serve as patterns from which the rows and cells are built
 * in code.
 */
namespace Ostrel.Game.Windows;

/// <summary>Whom a recruitment slot may bring, and the chance of each rarity.</summary>
public sealed class TavernGachaTooltip : Window<CaptainGachaSlot>
{
    private const int CaptainsInRow = 5;
    private const int Rarities = CaptainNewRarityDefinition.Legendary;

    [Component] private Label lblName = null!, lblShardNum = null!;
    [Component] private Label lblCommon = null!, lblUncommon = null!, lblRare = null!, lblEpic = null!, lblLegendary = null!;
    [Component] private Label lblCommonValue = null!, lblUncommonValue = null!, lblRareValue = null!, lblEpicValue = null!, lblLegendaryValue = null!;
    [Component] private Group grpHorizontal = null!, grpVertical = null!;
    [Component] private NestedView nvCaptain = null!;

    public TavernGachaTooltip() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    /// <summary>
    /// Whole percents from common to legendary. What rounding leaves over goes to the commonest that has a share. Who may come never has none.
    /// </summary>
    public static string[] SharesOf(IReadOnlyList<(int Rarity, int Chance)> pool)
    {
        var total = pool.Sum(static entry => entry.Chance);
        // Integer division rounds down: chances of 600, 250, 100, 45 and 5 give 60, 25, 10, 4 and
        // 0. An empty pool gives the rarities equal shares, and a pool whose chances add up to
        // zero gives zeros instead of dividing by zero.
        var shares = Enumerable.Range(1, Rarities)
            .Select(rarity => pool.Count == 0 ? 100 / Rarities : total == 0 ? 0 : 100 * pool.Sum(entry => entry.Rarity == rarity ? entry.Chance : 0) / total)
            .ToArray();
        // In that example the sum is 99, so the first share becomes 61. If no share is above zero,
        // the index is -1 and nothing is added.
        if (Array.FindIndex(shares, static share => share > 0) is >= 0 and var commonest)
            shares[commonest] += 100 - shares.Sum();
        // The last rarity's 0 in the example reads "<1", since its chance is 5.
        return [.. shares.Select((share, index) => share == 0 && pool.Any(entry => entry.Rarity == index + 1 && entry.Chance > 0) ? "<1" : UIText.Of(share))];
    }

    protected override void Begin(CaptainGachaSlot slot)
    {
        lblName.Text = slot.Def.NameLoc.Localized();
        lblShardNum.Visible = slot.Def.LeastShards is not null;
        View.Fill(lblShardNum, slot.Def.LeastShards);

        var model = GameContext.CaptainsNewModel;
        // Captains unknown to the model are dropped before the shares are worked out, so their
        // chances do not count in the total. When none remain, the model's own captains are listed
        // with equal shares.
        var pool = (
            from entry in slot.Def.GetPool(GameContext.PlayerModel.Level)
            let captain = model.GetCaptain(entry.CaptainDefId)
            where captain is not null
            select (Captain: captain, entry.Chance)).ToList();
        UpdateCaptains(pool.Count > 0 ? pool.Select(static entry => entry.Captain) : model.GetCaptains());
        UpdateRarities(SharesOf(pool.ConvertAll(static entry => (entry.Captain.Rarity, entry.Chance))));
    }

    private void UpdateRarities(string[] shares)
    {
        (Label Name, Label Value)[] lines =
            [(lblCommon, lblCommonValue), (lblUncommon, lblUncommonValue), (lblRare, lblRareValue), (lblEpic, lblEpicValue), (lblLegendary, lblLegendaryValue)];
        // Positions count from 0 and rarity ids from 1. A rarity without a definition keeps the
        // colours its labels had.
        foreach (var (index, (name, value)) in lines.Index())
        {
            View.Fill(value, shares[index]);
            if (GameContext.Definitions.GetDefinition<CaptainNewRarityDefinition>(ObjectType.CaptainNewRarity, index + 1) is { } rarity)
                name.TextColor = value.TextColor = rarity.Color;
        }
    }

    private void UpdateCaptains(IEnumerable<CaptainNewModel> captains)
    {
        var factory = GameContext.UIFactory;
        foreach (var few in captains.Chunk(CaptainsInRow))
        {
            var row = factory.Framework.CreateGroup();
            (row.Width, row.Height, row.Skin, row.Layout) = (grpHorizontal.Width, grpHorizontal.Height, grpHorizontal.Skin, GetHorizontalLayout());
            grpVertical.AddChild(row);
            foreach (var captain in few)
            {
                // The layout data is cloned so that the cells do not share one object.
                var cell = new NestedView(factory) { ModelName = nvCaptain.ModelName, LayoutData = nvCaptain.LayoutData?.Clone() };
                new CaptainCard(cell).Show(captain, level: 1);
                row.AddChild(cell);
            }
        }
    }

    private HorizontalLayout GetHorizontalLayout()
    {
        var pattern = (HorizontalLayout)grpHorizontal.Layout!;
        return new HorizontalLayout(GameContext.UIFactory)
        {
            Gap = pattern.Gap,
            HorizontalWeight = pattern.HorizontalWeight,
            VerticalWeight = pattern.VerticalWeight,
            MeasureTarget = pattern.MeasureTarget,
            PaddingLeft = pattern.PaddingLeft,
            PaddingTop = pattern.PaddingTop,
            PaddingRight = pattern.PaddingRight,
            PaddingBottom = pattern.PaddingBottom,
        };
    }
}
