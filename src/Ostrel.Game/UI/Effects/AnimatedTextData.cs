/*
 * A tween raises a fractional length from 0 to the text's length in two seconds, however long the
 * text is, and each update turns it into a prefix for the label. Completion or Dispose clears the
 * tween, which ends IsAnimating.
 */
namespace Ostrel.Game.UI;

/// <summary>Types a text into a label, letter by letter.</summary>
public sealed class AnimatedTextData : IDisposable
{
    private const double TypingTime = 2;

    private readonly IHaveText _label;
    private readonly string _speech;
    private GTweenStep? _tween;
    private double _length;
    private int _shown;

    public AnimatedTextData(IHaveText label, string speech)
    {
        (_label, _speech) = (label, speech);
        _label.Text = "";
        _tween = GTween.Create(this)
            .Prop<AnimatedTextData>(static text => text._length, static (text, length) => text._length = length, speech.Length, TypingTime)
            .OnUpdate(Update)
            .OnComplete(() => _tween = null);
    }

    public bool IsAnimating => _tween is not null;

    /// <summary>Shows the whole text at once.</summary>
    public void InstantUpdate()
    {
        // The tween must end first, or its next update could cut the full text short again.
        Dispose();
        _label.Text = _speech;
    }

    public void Dispose()
    {
        GTween.Abort(_tween);
        _tween = null;
    }

    private void Update()
    {
        // Of ten letters, 0.3 shows one and 9.2 shows all; the cap keeps 10 from asking for
        // eleven.
        var length = Math.Min((int)_length + 1, _speech.Length);
        if (length == _shown)
            return;
        _shown = length;
        _label.Text = _speech[..length];
    }
}
