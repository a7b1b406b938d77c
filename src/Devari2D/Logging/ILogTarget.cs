/*
 * Gets entries on the logging thread; Logger catches what it throws.
 */
namespace Devari2D;

public interface ILogTarget
{
    void Log(LogEntry entry);
}
