using System.Buffers;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Gallery;
using Ostrel.Game.App;
using Ostrel.Server;

namespace Ostrel.Game.Tests;

/// <summary>
/// For tests of models and commands: the game's own definitions and a new player, made into models as at a start, without a
/// screen or a server. The clock stands at the first minute of a season. Tasks stay in the queue, where the test reads them.
/// </summary>
public abstract class WorldTest : GameTest
{
    protected const int Pid = 4711;

    private static byte[]? _archive;
    private static DefinitionsDatabase? _gameDefinitions;

    private DefinitionsDatabase? _ownDefinitions;
    private int _tasksForgotten;

    protected WorldTest()
    {
        var seasonStart = SeasonCalendar.StartOf(Time.Timestamp);
        Pass(TimeSpan.FromSeconds(seasonStart + 28 * SynchronizedTime.OneDayInSeconds - Time.Timestamp));
        _archive ??= SeasonCalendar.Date(PackedContent.Read("definitions_json.zip"), Now, forTester: false);
        _gameDefinitions ??= DefinitionsDatabase.LoadArchive(_archive);
        Login = NewPlayer.City(Now, new Random(1), null).Document.Thaw();
        Login["pid"] = $"{Pid}";
        Login["last_regen"] = Now;
        Login["features"] = JsonNode.Parse("""{"new_shipflow":1,"new_captains":1,"new_ship_shop":1,"new_quests":1,"client_activate_event":1}""");
    }

    /// <summary>What the next <see cref="Start"/> is told.</summary>
    protected JsonObject Login { get; }

    protected DefinitionsDatabase Rules => _ownDefinitions ?? _gameDefinitions!;

    protected RecordedScenes Scenes { get; } = new();

    protected int Now => Time.Timestamp;

    /// <summary>All that was queued since the start, or since <see cref="ForgetTasks"/>.</summary>
    protected IReadOnlyList<ITask> Tasks => [.. GameContext.CommunicationStack.QueuedTasks.Skip(_tasksForgotten)];

    /// <summary>The actions of <see cref="Tasks"/>, without those about badges.</summary>
    protected IReadOnlyList<string> Actions => [.. Tasks.Where(task => task is not NotificationTask).Select(task => task.Action)];

    protected IReadOnlyList<string> Warnings => [.. Logged.Where(entry => entry.Level is LogLevel.Warn or LogLevel.Error or LogLevel.Fatal).Select(entry => entry.Message)];

    protected static double Amount(int material) => GameContext.MaterialModel.GetAmount(material);

    protected static void Give(int material, double amount) => GameContext.MaterialModel.AddMaterialPlayer(material, amount);

    /// <summary>Hands the members of an object to the game as the server's pushes.</summary>
    protected static void Push(string json)
    {
        foreach (var push in JsonElement.Parse(json).EnumerateObject())
            GameContext.CommunicationStack.Push(push.Name, push.Value);
    }

    /// <summary>A list that gets every such event from now on.</summary>
    protected static List<TEvent> Record<TEvent>(IContextEventDispatcher model, params EventType<TEvent>[] types)
        where TEvent : ContextEvent
    {
        var events = new List<TEvent>();
        foreach (var type in types)
            model.AddEventListener(type, events.Add);
        return events;
    }

    /// <summary>What the models would save now.</summary>
    protected static string Save()
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(buffer))
        {
            json.WriteStartObject();
            foreach (var model in GameContext.SavedModels)
                model.Write(json);
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Before the start: adds records, given as the inside of a JSON array, or replaces those of the same ids.</summary>
    protected void Define(ObjectType type, string records) => (_ownDefinitions ??= DefinitionsDatabase.LoadArchive(_archive!))
        .UpdateData(new JsonView(JsonElement.Parse($$$"""{"items":{"item":[{{{records}}}]}}""")), type);

    /// <summary>Begins a session. The members of the object replace those of <see cref="Login"/>; "features" are switched one by one.</summary>
    protected void Start(string changes = "{}")
    {
        foreach (var (key, value) in JsonNode.Parse(changes)!.AsObject())
        {
            if (key == "features" && value is JsonObject features)
            {
                foreach (var (feature, on) in features)
                    Login[key]![feature] = on?.DeepClone();
            }
            else
            {
                Login[key] = value?.DeepClone();
            }
        }
        var login = new JsonView(JsonElement.Parse(Login.ToJsonString()));
        StartServices(login);
        ModelsInitStep.Build(login);
        GameContext.Control.City = Scenes;
        GameContext.Control.Map = Scenes;
    }

    /// <summary>Saves, ends the session, and begins another with what was saved.</summary>
    protected void Restart(int secondsAway = 0)
    {
        var saved = Save();
        Login["last_regen"] = Now;
        GameContext.Dispose();
        PassSeconds(secondsAway);
        Start(saved);
    }

    /// <summary>Lets time go by second by second, so that everything timed happens in its order.</summary>
    protected void Wait(int seconds)
    {
        for (var i = 0; i < seconds; i++)
            PassSeconds(1);
    }

    /// <summary>Gives the experience for a level, and lets the server confirm it.</summary>
    protected static void RiseTo(int level)
    {
        var player = GameContext.PlayerModel;
        while (player.Level < level)
        {
            player.UpdateXp(Math.Max(0, player.XpNext - player.Xp));
            player.UpdateToLevel(player.Level + 1);
        }
    }

    protected void ForgetTasks() => _tasksForgotten = GameContext.CommunicationStack.QueuedTasks.Count;

    /// <summary>The one queued task of a class.</summary>
    protected TTask Queued<TTask>() => Assert.Single(Tasks.OfType<TTask>());

    private void StartServices(JsonView login)
    {
        _tasksForgotten = 0;
        GameContext.SetValue(Stage);
        GameContext.SetValue(Time);
        GameContext.SetValue(Rules);
        GameContext.SetValue(new Localization());
        GameContext.SetValue(new LoginData(login));
        ChannelTest.Register($$"""{"pid":{{Pid}},"session_id":"abc","login_token":""}""");
        GameContext.SetValue(new GameSettingsModel(login.Object("settings") ?? default));
        // Silent, since there are no files to play.
        GameContext.SetValue(new SoundService(new GameSettingsModel(default(JsonView))));
        GameContext.SetValue(new MobileAppService(Stage, static () => { }));
        DeviceServices.Register();
        GameContext.SetValue(new DesktopPaymentService());
        GameContext.SetValue(new GridSettings(Rules));
        GameContext.SetValue(new LightSettings(Rules));
        GameContext.SetValue(new ContentSettings(Rules, Time));
    }
}
