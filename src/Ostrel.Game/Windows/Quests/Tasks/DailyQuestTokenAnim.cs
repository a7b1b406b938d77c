namespace Ostrel.Game.Windows;

/// <summary>Lets copies of a token fly to it, several at once. The token lies at the corner of its parent, which holds the copies.</summary>
public sealed class DailyQuestTokenAnim(Image imgToken) : IDisposable
{
    private const double FlightSeconds = 0.5;

    private readonly List<DailyTokenAnimData> _tweens = [];

    /// <summary>A token has landed; it hands over the count that it set out with.</summary>
    public UISignal1<int> OnAnimFinished { get; } = new();

    /// <summary>How a token asks to be taken.</summary>
    public static ShakeRotationAnim Waving(IBaseControl token) =>
        new(token) { StepTime = 0.4, Repeat = true, TotalTime = 0.6, MinRot = 15, MaxRot = 30, OffsetX = 0 };

    public static GRectangle PlaceOf(IBaseControl control)
    {
        var corner = control.LocalToGlobal(default);
        return new GRectangle(corner.X, corner.Y, control.Width, control.Height);
    }

    /// <param name="rect">Where it sets out, as <see cref="PlaceOf"/> tells it.</param>
    /// <param name="finishedTaskCount">For <see cref="OnAnimFinished"/>.</param>
    public void Play(GRectangle rect, int finishedTaskCount)
    {
        var target = PlaceOf(imgToken);
        var copy = imgToken.Clone();
        (copy.X, copy.Y, copy.Width, copy.Height) = (rect.X - target.X, rect.Y - target.Y, rect.Width, rect.Height);
        imgToken.Parent!.AddChild(copy);
        var flight = new DailyTokenAnimData(GTween.Create(copy), copy, finishedTaskCount);
        flight.Tween
            .MoveX(imgToken.X, FlightSeconds, GQuad.EaseInOut)
            .Prop<Image>(static image => image.Width, static (image, width) => image.Width = width, imgToken.Width, FlightSeconds, ease: GQuad.EaseInOut)
            .Prop<Image>(static image => image.Height, static (image, height) => image.Height = height, imgToken.Height, FlightSeconds, ease: GQuad.EaseInOut)
            .MoveY(imgToken.Y, FlightSeconds, GQuad.EaseInOut)
            .OnComplete(() => OnTweenComplete(flight));
        _tweens.Add(flight);
    }

    /// <summary>Those under way vanish without a word.</summary>
    public void Abort()
    {
        while (_tweens is [.., var flight])
        {
            GTween.Abort(flight.Tween);
            Remove(flight);
        }
    }

    public void Dispose()
    {
        OnAnimFinished.RemoveAll();
        Abort();
    }

    private void OnTweenComplete(DailyTokenAnimData flight)
    {
        Remove(flight);
        OnAnimFinished.Dispatch(flight.FinishedCount);
    }

    private void Remove(DailyTokenAnimData flight)
    {
        _tweens.Remove(flight);
        flight.ImgToken.Parent?.RemoveChild(flight.ImgToken);
        flight.ImgToken.Dispose();
    }

    private sealed record DailyTokenAnimData(GTweenStep Tween, Image ImgToken, int FinishedCount);
}
