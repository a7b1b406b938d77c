/*
 * Each method adds one property change to the step it is called on and returns a step, so calls
 * can be chained. The tween's target must be an IBaseControl.
 */
namespace Ostrel.Game.UI;

/// <summary>The usual changes of a tween whose target is a control.</summary>
public static class ControlTweens
{
    extension(GTweenStep step)
    {
        public GTweenStep FadeTo(double alpha, double seconds, Ease? ease = null) =>
            step.Prop<IBaseControl>(static control => control.Alpha, static (control, value) => control.Alpha = value, alpha, seconds, ease: ease);

        // The value is where the control ends up, not a distance, and it changes X itself, not
        // AnimationData.
        public GTweenStep MoveX(double x, double seconds, Ease? ease = null) =>
            step.Prop<IBaseControl>(static control => control.X, static (control, value) => control.X = value, x, seconds, ease: ease);

        public GTweenStep MoveY(double y, double seconds, Ease? ease = null) =>
            step.Prop<IBaseControl>(static control => control.Y, static (control, value) => control.Y = value, y, seconds, ease: ease);
    }
}
