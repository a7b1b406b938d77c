namespace Ostrel.UI;

/// <summary>Shows a new number on every trigger, so that one sees the schedule at work.</summary>
public sealed class TestHoldDownButton : HoldDownButton
{
    public TestHoldDownButton(UIFactory factory)
        : base(factory) => OnTriggered.Add(ChangeText);

    private void ChangeText() => Text = UIText.Of(Random.Shared.Next(1001));
}
