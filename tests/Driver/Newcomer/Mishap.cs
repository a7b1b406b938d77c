namespace Ostrel.Tests;

/// <summary>Something that befalls a newcomer just when the pilot has asked him for the next click.</summary>
/// <param name="Befall">Ends with the pilot still waiting for that click, or with a new start.</param>
/// <param name="Complaints">What the game rightly logs then.</param>
public sealed record Mishap(string Name, Action<GamePlayer> Befall, params string[] Complaints)
{
    private const double LineIsGoneFor = 75;

    /// <summary>Further than a click may slip.</summary>
    private const double Slip = 40;

    public static IReadOnlyList<Mishap> All { get; } =
    [
        new("kill", static player => player.KillAndStartAgain()),
        new("cut", static player => player.CutTheLineFor(LineIsGoneFor), GamePlayer.Nowhere, "Task collection failed", "Friends not loaded"),
        .. new[] { 5, 12, 30, 120 }.Select(static seconds => new Mishap($"late{seconds}", player => player.DelayNextAnswer(seconds))),
        new("key", static player =>
        {
            player.PressKey(GKeyCode.Right);
            player.PressKey(GKeyCode.Enter);
            player.PressKey(GKeyCode.Left);
        }),
        new("slip", static player =>
        {
            var guide = player.In(UIView.PersonalGuideNew);
            if (player.Lesson != 0)
                player.TapOn(guide.Control(guide.CanPress("btnNext") ? "btnNext" : "btnAction"), slip: new GPoint(Slip, Slip));
        }),
        new("beside", static player => player.TapOn(player.At(12, 360))),
    ];

    public static Mishap Find(string name) => All.First(mishap => mishap.Name == name);

    public override string ToString() => Name;
}
