#include "engine/app/Window.h"

#include <malloc.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include <fmt/format.h>
#include <SDL.h>

#include "engine/app/FramePace.h"
#include "engine/app/Session.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Graphics.h"
#include "engine/services/Audio.h"
#include "engine/widgets/InputDriver.h"

namespace engine
{

namespace
{

constexpr float longestFrame = 0.25f; // a stalled machine doesn't make the game jump
constexpr int usualRate = 60;         // refreshes a second of a screen that doesn't tell

float Seconds(std::uint64_t ticks)
{
    return static_cast<float>(ticks) / static_cast<float>(SDL_GetPerformanceFrequency());
}

Key KeyOf(SDL_Keycode code)
{
    switch (code)
    {
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Key::Enter;
    case SDLK_BACKSPACE:
        return Key::Backspace;
    case SDLK_DELETE:
        return Key::Delete;
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_HOME:
        return Key::Home;
    case SDLK_END:
        return Key::End;
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Key::Back;
    default:
        return Key::Other;
    }
}

// Keys that write other letters than Latin ones count by their place.
bool IsPaste(const SDL_Keysym& key)
{
    const bool isLatin = key.sym < 0x80 || key.sym & SDLK_SCANCODE_MASK;
    const bool isV = isLatin ? key.sym == SDLK_v : key.scancode == SDL_SCANCODE_V;
    return (isV && key.mod & (KMOD_CTRL | KMOD_GUI)) || (key.sym == SDLK_INSERT && key.mod & KMOD_SHIFT);
}

// Together with Alt it writes letters on some machines.
bool IsControl(std::uint16_t held)
{
    return held & KMOD_CTRL && !(held & KMOD_ALT);
}

class WindowLoop
{
public:
    WindowLoop(SDL_Window& window, const std::function<void()>& start) : window(window)
    {
        TakeSize();
        session.emplace(start);
        SDL_AddEventWatch(HandleAtOnce, this);
    }
    ~WindowLoop() { SDL_DelEventWatch(HandleAtOnce, this); }
    WindowLoop(const WindowLoop&) = delete;
    WindowLoop& operator=(const WindowLoop&) = delete;

    void Run(const WindowOptions& options)
    {
        ShowFrame(1.0f / usualRate);
        ShowIcon(options); // the player sees something before that
        Audio::Instance().Open();
        auto last = SDL_GetPerformanceCounter();
        while (!over)
        {
            HandleEvents();
            const auto now = SDL_GetPerformanceCounter();
            const auto passed = Seconds(now - std::exchange(last, now));
            if (over || hidden)
                continue;
            ShowFrame(std::min(passed, longestFrame));
            KeepKeyboard();
            const auto rest =
                RestAfterFrame(Seconds(drawn - now), Seconds(SDL_GetPerformanceCounter() - now), RefreshRate());
            SDL_Delay(static_cast<std::uint32_t>(rest * 1000));
        }
        session->Quit();
    }

private:
    // A phone may leave no time for anything once it has said that the game goes to the background or ends.
    static int HandleAtOnce(void* self, SDL_Event* event)
    {
        auto& loop = *static_cast<WindowLoop*>(self);
        const bool isLast = event->type == SDL_APP_WILLENTERBACKGROUND || event->type == SDL_APP_TERMINATING;
        if (isLast && SDL_ThreadID() == loop.thread) // from another thread it comes through the queue
            loop.Hide(true);
        return 0;
    }

    void ShowIcon(const WindowOptions& options) const
    {
        const auto* atlas = Atlases::Instance().Find(options.iconAtlas);
        const auto* sprite = atlas ? atlas->Find(options.icon) : nullptr;
        if (const auto icon = sprite ? sprite->page->Part(sprite->pixels) : nullptr)
            SDL_SetWindowIcon(&window, icon.get());
    }

    void ShowFrame(float seconds)
    {
        TakeSize();
        session->Step(seconds,
                      [this]
                      {
                          picture.Collect(World::Instance().Root(), Screen::Current());
                          if (!graphics)
                          {
                              picture.Prepare();
                              graphics.emplace(window); // which takes longer than all that comes before the first frame
                          }
                          drawn = graphics->Draw(picture);
                      });
    }

    // The window may have been moved to another screen.
    int RefreshRate() const
    {
        SDL_DisplayMode mode{};
        SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(&window), &mode);
        return mode.refresh_rate > 0 ? mode.refresh_rate : usualRate;
    }

    // The player may have changed it since the last frame.
    void TakeSize() const
    {
        auto& screen = Screen::Current();
        SDL_GetWindowSizeInPixels(&window, &screen.width, &screen.height);
    }

    void HandleEvents()
    {
        SDL_Event event;
        // In the background there is nothing to do but to wait.
        if (hidden && SDL_WaitEvent(&event))
            Handle(event);
        while (SDL_PollEvent(&event))
            Handle(event);
    }

    void Handle(const SDL_Event& event)
    {
        graphics->Handle(event);
        auto& input = InputDriver::Instance();
        switch (event.type)
        {
        case SDL_QUIT:
        case SDL_APP_TERMINATING:
            over = true;
            break;
        case SDL_WINDOWEVENT:
            HandleWindow(event.window.event);
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            Hide(true);
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            Hide(false);
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                input.Down(Pixel(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            input.Move(Pixel(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                input.Up(Pixel(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL:
            input.Wheel(Pixel(event.wheel.mouseX, event.wheel.mouseY), event.wheel.preciseY);
            break;
        case SDL_KEYUP:
            held = event.key.keysym.mod;
            break;
        case SDL_KEYDOWN:
            held = event.key.keysym.mod;
            HandleKey(event.key);
            break;
        case SDL_TEXTINPUT:
            if (!IsControl(held)) // some keyboards write a letter all the same
                input.Write(event.text.text);
            break;
        default:
            break;
        }
    }

    void HandleKey(const SDL_KeyboardEvent& event)
    {
        const auto& pressed = event.keysym;
        const auto key = KeyOf(pressed.sym);
        if (key == Key::Back && event.repeat)
            return; // held, it would close what lies below, too
        InputDriver::Instance().Press(key);
        if (IsPaste(pressed))
            Paste();
    }

    void HandleWindow(std::uint8_t change)
    {
        if (change == SDL_WINDOWEVENT_MINIMIZED || change == SDL_WINDOWEVENT_HIDDEN)
            Hide(true);
        else if (change == SDL_WINDOWEVENT_RESTORED || change == SDL_WINDOWEVENT_SHOWN)
            Hide(false);
        else if (change == SDL_WINDOWEVENT_FOCUS_LOST)
            InputDriver::Instance().Cancel(); // another window may get the end of the press
    }

    void Hide(bool on)
    {
        if (hidden == on)
            return;
        hidden = on;
        on ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver(); // off from the start: one also watches the game
        InputDriver::Instance().Cancel();
        session->Pause(on);
    }

    // The desktop counts in units of its own, which are not pixels on every screen.
    Vec2 PixelsPerUnit() const
    {
        int width = 0, height = 0;
        SDL_GetWindowSize(&window, &width, &height);
        const auto& screen = Screen::Current();
        return Vec2(screen.width, screen.height) / Vec2(std::max(width, 1), std::max(height, 1));
    }
    Vec2 Pixel(int x, int y) const { return Vec2(x, y) * PixelsPerUnit(); }

    static void Paste()
    {
        auto& input = InputDriver::Instance();
        if (!input.Focus())
            return;
        const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
        input.Write(WithoutLineBreaks(text.get()));
    }

    void KeepKeyboard()
    {
        auto& input = InputDriver::Instance();
        if (isTyping && !SDL_IsTextInputActive())
            input.SetFocus(nullptr); // the player has put a phone's keyboard away
        const bool wanted = input.Focus() != nullptr;
        if (wanted)
            KeepCaretInSight(*input.Focus());
        if (wanted == std::exchange(isTyping, wanted))
            return;
        wanted ? SDL_StartTextInput() : SDL_StopTextInput();
    }

    // What an input method shows of a word until it is complete stands beside the caret. A phone keeps the place in
    // front of its keyboard.
    void KeepCaretInSight(const Input& field)
    {
        const auto pixels = Screen::Current().WorldToPixels().Bounds(field.Caret());
        const auto scale = PixelsPerUnit();
        const SDL_Rect place{static_cast<int>(pixels.left / scale.x), static_cast<int>(pixels.bottom / scale.y),
                             static_cast<int>(pixels.Width() / scale.x), static_cast<int>(pixels.Height() / scale.y)};
        if (SDL_RectEquals(&place, &caret))
            return;
        caret = place;
        SDL_SetTextInputRect(&caret);
    }

    SDL_Window& window;
    std::optional<Graphics> graphics;
    DrawList picture;
    std::optional<Session> session;
    const SDL_threadID thread = SDL_ThreadID();
    std::uint64_t drawn = 0; // when the last frame was
    SDL_Rect caret{};        // in the desktop's units
    std::uint16_t held = 0;  // keys such as Control, as of the latest event: the whole frame's may be over by now
    bool isTyping = false;   // a keyboard was asked for
    bool hidden = false;
    bool over = false;
};

// Drivers that have no screen count only when somebody chose them.
bool OpenScreen(const std::string& title)
{
    if (SDL_GetPlatform() == std::string_view("Linux") && !std::getenv("XDG_RUNTIME_DIR"))
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11");   // the other kind of desktop can't be there, and would complain
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "Portrait"); // of a phone
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // the desktop keeps its effects
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");               // an input method shows what it is given
    setenv("SDL_VIDEO_X11_WMCLASS", title.c_str(), 0);             // the name in the task bar
    if (SDL_Init(SDL_INIT_VIDEO) != 0)
        return false;
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return std::getenv("SDL_VIDEODRIVER") || (driver != "dummy" && driver != "offscreen" && driver != "evdev");
}

// Of that shape, and as large as the desktop has room for beside the window's own title.
SDL_Point SizeOnDesktop(const WindowOptions& options)
{
    const auto width = static_cast<float>(options.width), height = static_cast<float>(options.height);
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0)
        return {options.width, options.height};
    const float share = 0.92f * std::min(static_cast<float>(room.w) / width, static_cast<float>(room.h) / height);
    return {static_cast<int>(width * share), static_cast<int>(height * share)};
}

using WindowPointer = std::unique_ptr<SDL_Window, void (*)(SDL_Window*)>;

WindowPointer OpenWindow(const WindowOptions& options)
{
    const auto size = SizeOnDesktop(options);
    const auto open = [&](std::uint32_t kind)
    {
        return SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                                SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | kind);
    };
    auto* window = open(SDL_WINDOW_OPENGL); // else the renderer closes it again to open one of this kind
    return {window ? window : open(0), SDL_DestroyWindow};
}

} // namespace

int RunInWindow(const WindowOptions& options, const std::function<void()>& start)
{
    mallopt(M_MMAP_THRESHOLD, 1 << 20); // so that the memory of pictures goes back to the machine with them
    if (!OpenScreen(options.title))
    {
        fmt::print(stderr, "{}\n", options.withoutScreen);
        return EXIT_FAILURE;
    }
    const auto window = OpenWindow(options);
    if (!window)
    {
        fmt::print(stderr, "No window could be opened: {}\n", SDL_GetError());
        return EXIT_FAILURE;
    }
    SDL_SetWindowMinimumSize(window.get(), options.width / 2, options.height / 2);
    SDL_StopTextInput();
    std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }); // the terminal was closed
    try
    {
        WindowLoop(*window, start).Run(options);
    }
    catch (const std::exception& fault)
    {
        fmt::print(stderr, "The game cannot go on: {}\n", fault.what());
        return EXIT_FAILURE;
    }
    Audio::Instance().Close();
    return EXIT_SUCCESS;
}

} // namespace engine
