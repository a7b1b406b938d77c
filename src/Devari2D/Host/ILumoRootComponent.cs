namespace Devari2D;

/// <summary>The class with which a program begins. It hears of every error that nobody else has caught.</summary>
public interface ILumoRootComponent
{
    void OnUncaughtException(Exception cause);
}
