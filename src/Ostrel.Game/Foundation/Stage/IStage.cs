namespace Ostrel.Game.Foundation;

/// <summary>The screen and the raw input. Positions are whole pixels from the top-left corner.</summary>
public interface IStage
{
    /// <summary>Once a frame, with the milliseconds since the last one.</summary>
    UISignal1<double> OnUpdate { get; }

    UISignal2<int, int> OnMouseDown { get; }

    UISignal2<int, int> OnMouseUp { get; }

    /// <summary>Position, and whether the button is down.</summary>
    UISignal3<int, int, bool> OnMouseMove { get; }

    /// <summary>Position and notches.</summary>
    UISignal3<int, int, int> OnMouseWheel { get; }

    /// <summary>The key's code. Keys that a text takes are not reported.</summary>
    UISignal1<int> OnKeyDown { get; }

    UISignal1<int> OnKeyUp { get; }

    UISignal2<int, int> OnResize { get; }

    UISignal0 OnActivate { get; }

    UISignal0 OnDeactivate { get; }

    /// <summary>Escape is released, and no text was being typed.</summary>
    UISignal0 OnBackButton { get; }

    int StageWidth { get; }

    int StageHeight { get; }

    /// <summary>The system made the last pointer event from a finger, which is also reported as a touch.</summary>
    bool PointerIsTouch { get; }

    /// <summary>The mouse button, or the finger, is down.</summary>
    bool IsPressed { get; }

    int StageX { get; }

    int StageY { get; }
}
