/*
 * Contract of the timers that TimeUtils creates and starts through Init.
 */
namespace Ostrel.UI;

public interface ITimer
{
    void Init(Action callback, int delay, bool repeat);

    void Stop();
}
