namespace Ostrel.Game.Windows;

/// <summary>Starts the first lesson whose moment has come, one at a time.</summary>
public sealed class PersonalGuideControllerNew : BaseController, IDisposable
{
    /// <summary>A hand that clicks one thing after the other, or is on its way to the next, would click the lesson that comes up.</summary>
    private const int MsOfRest = 2000;

    /// <summary>Whoever has ended a lesson himself wants to go on without the next one.</summary>
    private const int MsOfPeace = 60_000;

    private readonly List<PersonalTaskControllerNew> _controllers = [];
    private int _quietUntil;

    /// <summary>The lesson on the screen.</summary>
    public PersonalTaskControllerNew? Active { get; private set; }

    private static UIService UI => GameContext.UI;

    private static int Now => GameContext.UIFramework.UITime.ElapsedTimeInMs;

    public void Init()
    {
        if (GameContext.IsStarting)
            MapSignal(GameContext.SharedDispatcher.AppInitFinished, CreateAndSetTrigger);
        else
            CreateAndSetTrigger();
    }

    public void Dispose()
    {
        Stop();
        ForgetActive();
        _controllers.ForEach(static controller => controller.Dispose());
        _controllers.Clear();
    }

    private void CreateAndSetTrigger()
    {
        UnmapSignal(GameContext.SharedDispatcher.AppInitFinished, CreateAndSetTrigger);
        // Without a screen there is nothing to teach on.
        if (GameContext.UI is null)
            return;
        var isFirstHour = CreateLessons();
        if (_controllers.Count == 0)
            return;
        MapSignal(GameContext.NativeStage.OnMouseMove, (_, _, _) => KeepQuiet(MsOfRest));
        MapSignal(GameContext.NativeStage.OnMouseUp, (_, _) => KeepQuiet(MsOfRest));
        MapSignal(GameContext.NativeStage.OnKeyDown, _ => KeepQuiet(MsOfRest));
        KeepQuiet(MsOfRest);
        MapTrigger(OnSecond, 1, repeat: true);
        // The first lesson begins at once, and hands the hidden display on to the others.
        if (isFirstHour)
            MainHUDControl.Current?.SetVisible(false);
        CheckControllers();
    }

    /// <returns>True: it is the player's first hour.</returns>
    private bool CreateLessons()
    {
        _controllers.ForEach(static controller => controller.Dispose());
        _controllers.Clear();
        var tasks = GameContext.PersonalGuideModelNew!.Tasks ?? [];
        var isFirstHour = tasks.Any(static task => task is { Type: PersonalTaskTypeNew.CaptainsTasklist, Done: false });
        foreach (var task in tasks.Where(task => isFirstHour || !task.Done))
            AddLesson(task);
        return isFirstHour;
    }

    /// <summary>In the first hour one that is done comes again if its result has gone: the next ones build on that.</summary>
    private void AddLesson(PersonalTaskNew task)
    {
        if (Lessons.Create(task) is not { } lesson)
            return;
        if (task.Done && lesson.HasResult)
        {
            lesson.Dispose();
            return;
        }
        task.Done = false;
        _controllers.Add(lesson);
    }

    private void OnSecond()
    {
        CheckControllers();
        // The first lessons hand the hidden display on to each other. Where that chain breaks, the player needs his buttons.
        if (Active is null && !UI.IsAnyShown(UIView.LevelUp))
            MainHUDControl.Current?.SetVisible(true);
    }

    private void KeepQuiet(int time) => _quietUntil = Math.Max(_quietUntil, Now + time);

    private void CheckControllers()
    {
        if (Active is not null || UI.IsAnyShown(UIView.LevelUp))
            return;
        if (GameContext.PersonalGuideModelNew!.FollowShipflow())
            CreateLessons();
        _controllers.ForEach(static controller => controller.FinishIfLearnt());
        _controllers.RemoveAll(static controller => controller.IsDone);
        // Words over the scene may have told the player what to click next.
        var mayBegin = PersonalTaskControllerNew.IsBetweenFirstLessons
            || (Now >= _quietUntil && !GameContext.NativeStage.IsPressed && !UI.IsAnyShown(UIView.TextHint));
        var lesson = mayBegin ? _controllers.Find(static controller => controller.IsStartable()) : null;
        // A new level that waits for a free screen would wait behind overlay after overlay, and its reward pays for the next lesson.
        if (GameContext.ModelsController.PendingLevelups.Count > 0 && (lesson is not null || !UI.IsSomethingCoveringScreen()))
        {
            UI.ShowView(UIView.LevelUp, UILayerType.LevelUp);
            return;
        }
        if (lesson is null)
            return;
        var hud = lesson.UseGuideHUD ? UI.ShowView(UIView.MainHudGuide, UILayerType.MainHud) as MainHUDGuideControl : null;
        var overlay = (PersonalGuideNew)UI.ShowView(UIView.PersonalGuideNew, UILayerType.PersonalGuide, new UIRectangle(0, 0, 100, 100))!;
        Active = lesson;
        lesson.AddEventListener(PersonalTaskControllerEvent.FinishedTask, OnFinishedTask);
        lesson.Start(overlay, hud);
    }

    private void OnFinishedTask(PersonalTaskControllerEvent finished)
    {
        // Whoever has played a lesson to its end expects what it has led to.
        if (Active is { IsAbandoned: true })
            KeepQuiet(MsOfPeace);
        else
            _quietUntil = 0;
        ForgetActive();
        CheckControllers();
    }

    private void ForgetActive()
    {
        if (Active is null)
            return;
        Active.RemoveEventListener(PersonalTaskControllerEvent.FinishedTask, OnFinishedTask);
        Active = null;
    }
}
