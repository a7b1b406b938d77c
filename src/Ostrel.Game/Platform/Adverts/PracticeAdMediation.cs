namespace Ostrel.Game.Platform;

/// <summary>A tester's offer wall: it opens, and closes again after a second.</summary>
public sealed class PracticeAdMediation : AdMediation
{
    private const int ShownMs = 1000;

    public override bool RunsEverywhere => true;

    public override bool IsOfferwallAvailable => true;

    public override void ShowOfferwall(string placement)
    {
        SynchronizedTime.NextFrame(OnOfferwallOpened.Dispatch);
        SynchronizedTime.SetTimeout(OnOfferwallClosed.Dispatch, ShownMs);
    }
}
