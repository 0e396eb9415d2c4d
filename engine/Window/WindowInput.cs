using System.Text;
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>Translates SDL mouse, touch and keyboard events into engine input.</summary>
internal sealed unsafe class WindowInput
{
    private const float WheelStep = 60;

    /// <summary>On macOS, SDL counts ten points of a trackpad's movement as one step of a wheel.</summary>
    private const float TrackpadPoints = 10;

    /// <summary>The events of one swipe follow each other this closely.</summary>
    private const ulong SwipeNanoseconds = 300_000_000;

    /// <summary>
    /// Under X11, a window manager that grabs clicks and replays them makes a very short click (a touchpad tap, a remote desktop) arrive twice.
    /// No hand presses again this soon after a release.
    /// </summary>
    private const ulong DebounceNanoseconds = 30_000_000;

    private readonly Stage _stage;
    private readonly SDL_Window* _window;
    private readonly Dictionary<Cursor, nint> _cursors = [];
    private bool _pressed;
    private ulong _debounceUntil;
    private ulong _lastScroll;
    private bool _isTrackpad;

    public WindowInput(Stage stage, SDL_Window* window)
    {
        _stage = stage;
        _window = window;
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS"u8, "0"u8);
        stage.Input.ReadClipboard = () => SDL_GetClipboardText() ?? "";
        stage.Input.WriteClipboard = text => SDL_SetClipboardText(text);
        stage.Input.FocusChangedEvent += SwitchTextInput;
        stage.Input.CursorChangedEvent += ShowCursor;
    }

    private Input Input => _stage.Input;

    public void Handle(in SDL_Event item)
    {
        switch (item.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when item.button.Button == SDLButton.SDL_BUTTON_LEFT && item.button.timestamp >= _debounceUntil:
                _pressed = true;
                FeedMouse(TouchPhase.Began, item.button.x, item.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when _pressed:
                FeedMouse(TouchPhase.Moved, item.motion.x, item.motion.y);
                Input.FeedHover(null);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.FeedHover(FromWindow(item.motion.x, item.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.FeedHover(null);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when item.button.Button == SDLButton.SDL_BUTTON_LEFT && _pressed:
                _pressed = false;
                _debounceUntil = item.button.timestamp + DebounceNanoseconds;
                FeedMouse(TouchPhase.Ended, item.button.x, item.button.y);
                Input.FeedHover(FromWindow(item.button.x, item.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.FeedWheel(FromWindow(item.wheel.mouse_x, item.wheel.mouse_y), new Vector2(item.wheel.x, -item.wheel.y) * UnitsPerStep(item.wheel));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                FeedFinger(TouchPhase.Began, item.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                FeedFinger(TouchPhase.Moved, item.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                FeedFinger(TouchPhase.Ended, item.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                FeedFinger(TouchPhase.Cancelled, item.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.FeedText(item.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.FeedComposition(item.edit.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                HandleKey(item.key);
                break;
        }
    }

    private static Key? Find(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        _ => null,
    };

    /// <summary>The system reports typed text only while a field has the focus. Until then, the keyboard layout tells a key's letter.</summary>
    private static string? LetterOf(in SDL_KeyboardEvent item)
    {
        if ((item.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_GUI)) != 0)
            return null;

        var letter = (uint)SDL_GetKeyFromScancode(item.scancode, item.mod, key_event: false);
        return Rune.IsValid(letter) && !Rune.IsControl(new(letter)) ? new Rune(letter).ToString() : null;
    }

    private void HandleKey(in SDL_KeyboardEvent item)
    {
        if (item.key is SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL)
        {
            Input.FeedPinchKey(item.down);
            return;
        }

        if (item.key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK)
        {
            if (!item.down)
                Input.FeedBack();
            return;
        }

        // Alt+Enter is meant for the desktop.
        if ((item.mod & SDL_Keymod.SDL_KMOD_ALT) != 0 && item.key == SDL_Keycode.SDLK_RETURN)
            return;

        // A held key must not click through one popup after another.
        if (item.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER && item.down && !item.repeat)
            Input.FeedConfirm();
        else if (Input.Focus is null && item.down && !item.repeat && LetterOf(item) is { } letter)
            Input.FeedLetter(letter);

        if (!item.down || Find(item.key) is not { } key)
            return;

        // The command key of a Mac does what Ctrl does elsewhere.
        var modifiers = KeyModifiers.None;
        if ((item.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0)
            modifiers |= KeyModifiers.Shift;
        if ((item.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0)
            modifiers |= KeyModifiers.Control;
        Input.FeedKey(key, modifiers);
    }

    private void ShowCursor()
    {
        if (!_cursors.TryGetValue(Input.Cursor, out var cursor))
        {
            _cursors[Input.Cursor] = cursor = (nint)SDL_CreateSystemCursor(Input.Cursor switch
            {
                Cursor.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                Cursor.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
            });
        }

        SDL_SetCursor((SDL_Cursor*)cursor);
    }

    private void FeedMouse(TouchPhase phase, float x, float y) => Input.Feed(new(Touch.MouseId, phase, FromWindow(x, y)));

    private void FeedFinger(TouchPhase phase, in SDL_TouchFingerEvent finger)
    {
        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        Input.Feed(new((int)(ulong)finger.fingerID, phase, FromWindow(finger.x * width, finger.y * height)));
    }

    /// <summary>A trackpad of a Mac moves the page as far as the fingers. Only it reports fractions of a step, though not in every event.</summary>
    private float UnitsPerStep(in SDL_MouseWheelEvent wheel)
    {
        if (!OperatingSystem.IsMacOS())
            return WheelStep;

        var isSwipe = wheel.timestamp - _lastScroll < SwipeNanoseconds && _isTrackpad;
        _isTrackpad = isSwipe || !float.IsInteger(wheel.x) || !float.IsInteger(wheel.y);
        _lastScroll = wheel.timestamp;
        return _isTrackpad ? TrackpadPoints * SDL_GetWindowPixelDensity(_window) / _stage.PixelsPerUnit : WheelStep;
    }

    private Vector2 FromWindow(float x, float y) => _stage.FromPixels(new Vector2(x, y) * SDL_GetWindowPixelDensity(_window));

    /// <summary>System text input (IME, on-screen keyboard) is on only while a field has the focus.</summary>
    private void SwitchTextInput()
    {
        if (Input.Focus is not { } focus)
        {
            SDL_StopTextInput(_window);
            return;
        }

        if (focus is Node node)
        {
            // In the desktop's units, which are larger than pixels on a high-density display.
            var area = _stage.ToPixels(node.CanvasRect);
            var density = SDL_GetWindowPixelDensity(_window);
            var rect = new SDL_Rect { x = (int)(area.Left / density), y = (int)(area.Top / density), w = (int)(area.Width / density), h = (int)(area.Height / density) };
            SDL_SetTextInputArea(_window, &rect, 0);
        }

        SDL_StartTextInput(_window);
    }
}
