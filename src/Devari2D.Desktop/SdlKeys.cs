using SDL;

namespace Devari2D.Desktop;

/// <summary>From the system's key names to the classic key codes of the engine.</summary>
internal static class SdlKeys
{
    public static int Code(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_BACKSPACE => GKeyCode.Backspace,
        SDL_Keycode.SDLK_TAB => GKeyCode.Tab,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => GKeyCode.Enter,
        // The back key of phones and some keyboards.
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => GKeyCode.Escape,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => GKeyCode.Shift,
        SDL_Keycode.SDLK_END => GKeyCode.End,
        SDL_Keycode.SDLK_HOME => GKeyCode.Home,
        SDL_Keycode.SDLK_LEFT => GKeyCode.Left,
        SDL_Keycode.SDLK_UP => GKeyCode.Up,
        SDL_Keycode.SDLK_RIGHT => GKeyCode.Right,
        SDL_Keycode.SDLK_DOWN => GKeyCode.Down,
        SDL_Keycode.SDLK_DELETE => GKeyCode.Delete,
        // Letters are reported by their capital, digits and the space bar by themselves.
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => (int)key - 32,
        SDL_Keycode.SDLK_SPACE or (>= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9) => (int)key,
        _ => 0,
    };

    public static KeyModifiers Modifiers(SDL_Keymod state)
    {
        var modifiers = KeyModifiers.None;
        if ((state & SDL_Keymod.SDL_KMOD_SHIFT) != 0)
            modifiers |= KeyModifiers.Shift;
        if ((state & SDL_Keymod.SDL_KMOD_ALT) != 0)
            modifiers |= KeyModifiers.Alt;
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
        if ((state & command) != 0)
            modifiers |= KeyModifiers.Command;
        return modifiers;
    }
}
