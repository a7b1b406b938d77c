namespace Devari2D;

/// <summary>What a node shows or does.</summary>
public abstract class GComponent : IGPrototypable
{
    private bool _disposed;

    public GNode Node { get; private set; } = null!;

    /// <summary>Called once, when the component has its node.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Called once, however often the component is disposed.</summary>
    protected virtual void OnDispose()
    {
    }

    /// <summary>Called once a frame for each camera that shows the node.</summary>
    public virtual void Render(GCameraController camera)
    {
    }

    /// <summary>
    /// Gets every pointer event, from the top of the scene to its bottom. True when the component takes it; what lies below
    /// then gets it as captured, to know that the pointer is not its own.
    /// </summary>
    public virtual bool CaptureMouseInput(in GMouseInput input, bool captured) => false;

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        OnDispose();
    }

    internal void Attach(GNode node)
    {
        Node = node;
        Init();
    }
}
