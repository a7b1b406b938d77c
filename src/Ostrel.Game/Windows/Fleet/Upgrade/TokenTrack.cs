namespace Ostrel.Game.Windows;

/// <summary>One of the two things that tokens improve on a ship, its crew or its hold, with the tokens for it.</summary>
public sealed class TokenTrack : IDisposable
{
    private readonly IView _view;
    private readonly string _name;
    private readonly CountingLabel _held;
    private TokenProgressBarFill? _fill;

    /// <param name="kind">One of the kinds of <see cref="ShipLevelDefinition"/>.</param>
    public TokenTrack(IView view, string kind)
    {
        (_view, Kind) = (view, kind);
        _name = IsCrew ? "Tax" : "Capacity";
        _held = new CountingLabel(Control<Label>("lbl", "Token"));
    }

    public string Kind { get; }

    /// <summary>The material that the next step takes.</summary>
    public int? Token { get; private set; }

    private bool IsCrew => Kind == ShipLevelDefinition.SailorsKind;

    /// <summary>For a ship that the player does not have yet: how she begins, how far she can grow, and which token that takes.</summary>
    public void Preview(ShipDefinition ship)
    {
        Func<int, int, IPlayerFigures, int> figureAt = IsCrew ? ship.GetSailors : ship.GetCapacity;
        Control<Label>("lbl").Text = Utils.FormatNumber(figureAt(ship.StartLevel, 0, GameContext.PlayerFigures));
        _view.Fill(Control<Label>("lbl", "Max"), figureAt(ship.TotalLevels, 0, GameContext.PlayerFigures));
        ShowToken(ship.GetPrice(ship.StartLevel, Kind, 0, GameContext.PlayerFigures));
    }

    public void Show(ShipModel ship)
    {
        var canRise = ShipActions.CanUpgrade(ship);
        var (level, maxLevel) = IsCrew ? (ship.SailorsUpgradeLevel, ship.SailorsMaxLevel) : (ship.CapacityUpgradeLevel, ship.CapacityMaxLevel);
        Func<int, int> figureAt = IsCrew ? ship.GetSailors : ship.GetCapacity;
        Control<Label>("lbl").Text = Utils.FormatNumber(figureAt(level));
        _view.Fill(Control<Label>("lbl", "Max"), figureAt(maxLevel));

        // The last step has its figure beside it already, as the most that can be reached.
        var showsNext = canRise && figureAt(level + 1) != figureAt(maxLevel);
        Control<Label>("lbl", "Upgrade").Text = showsNext ? Utils.FormatNumber(figureAt(level + 1)) : "";
        Control<Image>("imgArrow").Visible = showsNext;
        (_fill ??= new TokenProgressBarFill(Control<Group>("grp"), ship.TotalLevels)).Update(level, maxLevel, showNext: canRise);
        if (canRise)
            _view.CurrentState = Kind.ToUpperInvariant() + (ShipActions.CanPayUpgrade(ship, Kind) ? "_OK" : "_MATERIAL");

        if (ShowToken(ship.GetPrice(canRise ? level + 1 : ship.TotalLevels, Kind)) is not { } token)
            return;
        Control<Image>("img", "Price").Picture.ShowMaterial(token.DefId);
        Control<Label>("lbl", "Price").Text = Utils.FormatNumber(token.Amount);
        var amount = GameContext.MaterialModel.GetAmount(token.DefId);
        if (_held.Amount is null)
            _held.Set(amount);
        else
            _held.CountTo(amount);
    }

    public void Dispose() => _held.Dispose();

    private PriceData? ShowToken(PriceDefinition? price)
    {
        if (price?.MaterialPrice is not [var token, ..])
            return null;
        Control<Image>("img", "Token").Picture.ShowMaterial(token.DefId);
        Token = token.DefId;
        return token;
    }

    private T Control<T>(string prefix, string suffix = "")
        where T : class => _view.Find<T>(prefix + _name + suffix) ?? throw new UIError($"{nameof(TokenTrack)} needs {prefix}{_name}{suffix}.");
}
