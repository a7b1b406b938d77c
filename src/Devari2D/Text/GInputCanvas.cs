namespace Devari2D;

/// <summary>The layer of the text fields. It lies over every camera and gets the pointer first.</summary>
public sealed class GInputCanvas
{
    private readonly List<GTextField> _fields = [];
    private GTextField? _pressed;

    /// <summary>The letters of all fields; without a font they stay empty.</summary>
    public GTextureFont? Font { get; set; }

    internal void Add(GTextField field) => _fields.Add(field);

    internal void Remove(GTextField field)
    {
        _fields.Remove(field);
        if (_pressed == field)
            _pressed = null;
    }

    /// <summary>The field behind or before one, around the ends; itself when it is alone.</summary>
    internal GTextField Neighbour(GTextField field, int step)
    {
        var index = _fields.IndexOf(field);
        do
            index = (index + step + _fields.Count) % _fields.Count;
        while (!_fields[index].Active);
        return _fields[index];
    }

    internal void Render(GContext context)
    {
        if (Font is not { } font)
            return;
        foreach (var field in _fields)
        {
            if (field.Active)
                field.Render(context, font);
        }
    }

    /// <summary>True when a field takes the event.</summary>
    internal bool CaptureMouseInput(in GMouseInput input)
    {
        var field = _pressed ?? Find(input.X, input.Y);
        switch (input.Type)
        {
            case MouseInputType.MouseDown:
                if (field is not null)
                    field.Press(input.X);
                else if (Engine.Instance.Context is { KeyboardTarget: GTextField edited } context)
                    context.EndTyping(edited);
                _pressed = field;
                break;
            case MouseInputType.MouseMove when _pressed is not null:
                _pressed.Drag(input.X);
                break;
            case MouseInputType.MouseUp:
                _pressed = null;
                break;
        }
        return field is not null;
    }
    private GTextField? Find(double x, double y)
    {
        for (var i = _fields.Count - 1; i >= 0; i--)
        {
            if (_fields[i].Active && _fields[i].Contains(x, y))
                return _fields[i];
        }
        return null;
    }
}
