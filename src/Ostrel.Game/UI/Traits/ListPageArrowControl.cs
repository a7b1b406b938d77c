/*
 * Instances enter a shared static list in Start and leave it in Stop. Each hears the stage's
 * key-up signal while started, but only the one at the end of that list turns pages.
 */
namespace Ostrel.Game.UI;

/// <summary>The arrow keys turn the pages of a list. Of several lists the one that came last gets them.</summary>
public sealed class ListPageArrowControl(ListControl? target, bool fxSound = true) : BaseViewController
{
    private static readonly List<ListPageArrowControl> Latest = [];

    public ListControl? ActiveList { get; set; } = target;

    public override void Start()
    {
        base.Start();
        MapSignal(GameContext.NativeStage.OnKeyUp, OnKeyUp);
        Latest.Add(this);
    }

    public override void Stop()
    {
        Latest.Remove(this);
        base.Stop();
    }

    private void OnKeyUp(int keyCode)
    {
        if (ActiveList is not { } list || Latest[^1] != this)
            return;
        switch (keyCode)
        {
            // Pages run from 0 to LastPage inclusive: with LastPage 2, Right on page 2 matches no
            // case and returns before the sound.
            case GKeyCode.Right when list.Page < list.LastPage:
                list.Page++;
                break;
            case GKeyCode.Left when list.Page >= 1:
                list.Page--;
                break;
            default:
                return;
        }
        if (fxSound)
            GameContext.SoundService.PlayFx(FxKey.UiClicked);
    }
}
