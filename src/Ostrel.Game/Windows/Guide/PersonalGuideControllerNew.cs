using Ostrel.Game.App;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Starts the first lesson whose moment has come, one at a time.</summary>
public sealed class PersonalGuideControllerNew : IDisposable
{
    /// <summary>Seconds that the player has to himself between two lessons.</summary>
    private const int Peace = 20;

    /// <summary>The same for one who did not want to hear the last.</summary>
    private const int LongPeace = 60;

    private readonly List<PersonalTaskControllerNew> _controllers = [];
    private RestingHand? _hand;
    private int _peaceEnd;

    /// <summary>The lesson on the screen.</summary>
    public PersonalTaskControllerNew? Active => Present is { IsCalling: false } active ? active : null;

    /// <summary>The same, also while the pilot only calls.</summary>
    public PersonalTaskControllerNew? Present { get; private set; }

    private static UIService UI => GameContext.UI;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public void Init()
    {
        if (AppInit.Running)
            GameContext.SharedDispatcher.AppInitFinished.Add(CreateAndSetTrigger);
        else
            CreateAndSetTrigger();
    }

    public void Dispose()
    {
        GameContext.SharedDispatcher.AppInitFinished.Remove(CreateAndSetTrigger);
        ForgetActive();
        _controllers.ForEach(static controller => controller.Dispose());
        _controllers.Clear();
        _hand?.Stop();
    }

    private void CreateAndSetTrigger()
    {
        GameContext.SharedDispatcher.AppInitFinished.Remove(CreateAndSetTrigger);
        // Without a screen there is nothing to teach on.
        if (GameContext.UI is null)
            return;
        var isFirstHour = CreateLessons();
        if (_controllers.Count == 0)
            return;
        _hand = new RestingHand();
        GameContext.SynchronizedTime.AddTrigger(OnSecond, 1, repeat: true);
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
        if (Present is { IsCalling: true } caller && (GameContext.ModelsController.PendingLevelups.Count > 0 || !caller.IsStartable()))
            caller.StopCalling();
        CheckControllers();
        // The first lessons hand the hidden display on to each other. Where that chain breaks, the player needs his buttons.
        if (Present is null && !UI.IsAnyShown(UIView.LevelUp))
            MainHUDControl.Current?.SetVisible(true);
    }

    /// <param name="last">The lesson that has just ended.</param>
    private void CheckControllers(PersonalTaskControllerNew? last = null)
    {
        if (Present is not null || UI.IsAnyShown(UIView.LevelUp))
            return;
        if (GameContext.PersonalGuideModelNew!.FollowShipflow())
            CreateLessons();
        // What the player does by himself is noticed at once, and not taught when his hand comes to rest.
        foreach (var controller in _controllers.Where(controller => controller.IsPutOff || !IsWelcome(controller)))
            controller.IsStartable();
        _controllers.RemoveAll(static controller => controller.IsDone);
        var isAwaited = false;
        var lesson = _controllers.Find(controller =>
            !controller.IsPutOff && ((isAwaited = IsAwaited(controller, last)) || IsWelcome(controller)) && controller.IsStartable());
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
        Present = lesson;
        lesson.AddEventListener(PersonalTaskControllerEvent.FinishedTask, OnFinishedTask);
        lesson.Start(overlay, hud, isAwaited || lesson.UseGuideHUD);
    }

    private void OnFinishedTask(PersonalTaskControllerEvent finished)
    {
        var last = Present;
        ForgetActive();
        _peaceEnd = Now + (last is { IsPutOff: true } ? LongPeace : Peace);
        CheckControllers(last is { HasBegun: true, IsPutOff: false } ? last : null);
    }

    /// <summary>A lesson may follow at once on the one that led to it, or to the window that it explains. Any other waits until the player's hand rests.</summary>
    private static bool IsAwaited(PersonalTaskControllerNew lesson, PersonalTaskControllerNew? last) =>
        // Between the first lessons he has no buttons of his own, and nothing to be interrupted in.
        (lesson.UseGuideHUD && MainHUDControl.Current is not { View.Root.Visible: true })
        || (last is not null && (lesson.RequiredTaskId == last.GuideTaskId || UI.IsSomethingCoveringScreen()));

    /// <summary>Who has just left or ended a lesson wants to play, not to be led to the next thing. What a window shows may be explained at any time.</summary>
    private bool IsWelcome(PersonalTaskControllerNew lesson) =>
        _hand!.IsStill && (lesson.UseGuideHUD || Now >= _peaceEnd || UI.IsSomethingCoveringScreen());

    private void ForgetActive()
    {
        if (Present is null)
            return;
        Present.RemoveEventListener(PersonalTaskControllerEvent.FinishedTask, OnFinishedTask);
        Present = null;
    }
}
