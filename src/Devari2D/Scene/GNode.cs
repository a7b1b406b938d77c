namespace Devari2D;

/// <summary>A node of the scene. It draws its own components first and its children afterwards, in the order they were added.</summary>
public sealed class GNode : IGPrototypable
{
    private readonly List<GComponent> _components = [];
    private readonly List<GNode> _children = [];

    public GNode? Parent { get; private set; }

    /// <summary>The position relative to the parent; it places cameras only.</summary>
    public double X { get; set; }

    public double Y { get; set; }

    /// <summary>The cameras that draw this node and what hangs below it, as bits. 0 means all of them.</summary>
    public int CameraGroup { get; set; }

    /// <summary>Whether the components of this node get pointer events.</summary>
    public bool MouseEnabled { get; set; }

    public bool MouseChildren { get; set; } = true;

    public static T CreateWithComponent<T>()
        where T : GComponent, new() => new GNode().AddComponent<T>();

    public T AddComponent<T>()
        where T : GComponent, new()
    {
        var component = new T();
        _components.Add(component);
        component.Attach(this);
        return component;
    }

    public T? GetComponent<T>()
        where T : GComponent
    {
        foreach (var component in _components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public void AddChild(GNode child)
    {
        for (var above = this; above is not null; above = above.Parent)
        {
            if (above == child)
                throw new InvalidOperationException("A node cannot hang below itself.");
        }
        child.Parent?.RemoveChild(child);
        _children.Add(child);
        child.Parent = this;
    }

    public void RemoveChild(GNode child)
    {
        if (child.Parent != this)
            return;
        _children.Remove(child);
        child.Parent = null;
    }

    /// <summary>Disposes the components here and below, and leaves the parent.</summary>
    public void Dispose()
    {
        Parent?.RemoveChild(this);
        while (_children.Count > 0)
            _children[^1].Dispose();
        foreach (var component in _components)
            component.Dispose();
        _components.Clear();
    }

    internal void CollectCameras(List<GCameraController> cameras)
    {
        foreach (var component in _components)
        {
            if (component is GCameraController camera)
                cameras.Add(camera);
        }
        foreach (var child in _children)
            child.CollectCameras(cameras);
    }

    // Drawing may change the scene, so the lists are walked by index.
    internal void Render(GCameraController camera, Engine engine)
    {
        if (CameraGroup != 0 && (CameraGroup & camera.ContextCamera.Group) == 0)
            return;
        for (var i = 0; i < _components.Count; i++)
        {
            var view = engine.Context.View;
            try
            {
                _components[i].Render(camera);
            }
            catch (Exception error)
            {
                engine.ReportError(error);
                engine.Context.SetView(view);
            }
        }
        for (var i = 0; i < _children.Count; i++)
            _children[i].Render(camera, engine);
    }

    internal bool CaptureMouseInput(in GMouseInput input, bool captured)
    {
        if (MouseChildren)
        {
            for (var i = _children.Count - 1; i >= 0; i--)
            {
                if (i < _children.Count)
                    captured |= _children[i].CaptureMouseInput(input, captured);
            }
        }
        if (MouseEnabled)
        {
            for (var i = _components.Count - 1; i >= 0; i--)
            {
                if (i < _components.Count)
                    captured |= _components[i].CaptureMouseInput(input, captured);
            }
        }
        return captured;
    }
}
