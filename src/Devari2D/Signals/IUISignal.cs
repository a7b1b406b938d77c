namespace Devari2D;

/// <summary>What all signals share, whatever their listeners take.</summary>
public interface IUISignal
{
    void RemoveAll();
}
