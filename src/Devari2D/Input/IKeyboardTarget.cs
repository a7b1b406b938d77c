namespace Devari2D;

/// <summary>What is being typed into. It gets keys before everyone else.</summary>
public interface IKeyboardTarget
{
    void OnText(string text);

    /// <summary>True when the key was meant for the text; nobody else gets it then, nor its release.</summary>
    bool OnKeyDown(GKeyInput key);

    /// <summary>Something else gets the keys from now on, or nothing.</summary>
    void OnTypingEnded();
}
