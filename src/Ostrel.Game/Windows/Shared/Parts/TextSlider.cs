namespace Ostrel.Game.Windows;

/// <summary>The slider beside a text that is longer than its room. Its window or row owns it.</summary>
public sealed class TextSlider : IDisposable
{
    private readonly ScrollText _text;
    private readonly Slider _slider;

    public TextSlider(ScrollText text, Slider slider)
    {
        (_text, _slider) = (text, slider);
        slider.OnValueChanged.Add(OnSliderValue);
        text.OnScrollPositionChanged.Add(Update);
        text.OnMaxScrollPositionChanged.Add(Update);
    }

    /// <summary>After the text has been written, shown or hidden.</summary>
    public void Update()
    {
        (_slider.Max, _slider.Value) = (_text.MaxScrollPosition, _text.ScrollPosition);
        _slider.Visible = _text.Visible && _text.TextHeight > _text.Height;
    }

    public void Dispose()
    {
        _slider.OnValueChanged.Remove(OnSliderValue);
        _text.OnScrollPositionChanged.Remove(Update);
        _text.OnMaxScrollPositionChanged.Remove(Update);
    }

    private void OnSliderValue()
    {
        // Setting the position that it has would end its glide.
        if ((int)_slider.Value != _text.ScrollPosition)
            _text.ScrollPosition = (int)_slider.Value;
    }
}
