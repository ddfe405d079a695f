/*
 * Puts a whole series of key and text events into SDL's queue, lets the real window loop work
 * through them, and checks what ended up in an input field. A quit event at the end of the queue
 * lets the loop return.
 */
#include "engine/app/Window.h"

#include <SDL.h>

#include "engine/widgets/Input.h"
#include "engine/widgets/Play.h"

namespace
{

// Queues a key event; held is the mask of modifier keys that are down at that moment.
void Press(SDL_Keycode key, SDL_Scancode place, int held, std::uint32_t type = SDL_KEYDOWN)
{
    SDL_Event event{.type = type};
    event.key.keysym = {.scancode = place, .sym = key, .mod = static_cast<std::uint16_t>(held)};
    SDL_PushEvent(&event);
}

void Write(const char* letter)
{
    SDL_Event event{.type = SDL_TEXTINPUT};
    SDL_strlcpy(event.text.text, letter, sizeof event.text.text);
    SDL_PushEvent(&event);
}

} // namespace

using Window = Play;

// A Russian keyboard writes its letter beside what is pasted, and on a slow machine all of it falls into one frame.
TEST_F(Window, PastingWritesNoLetter)
{
    // Lets SDL run without a display; it has to be set before RunInWindow starts the video.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    std::string text;
    const auto start = [&]
    {
        folder.Write("Field.xml", R"(<node><Input label="@Text"/><node name="Text"><Label/></node></node>)");
        engine::Templates::Instance().SetRoot(folder.path);
        auto& field = *engine::Templates::Instance().Instantiate("Field", world.Root()).Get<engine::Input>();
        // Copied out at each change, because the check comes only after the window has closed.
        field.AddChange([&] { text = field.Text(); });
        engine::InputDriver::Instance().SetFocus(&field);
        SDL_SetClipboardText("Zoe");
        Press(SDLK_LCTRL, SDL_SCANCODE_LCTRL, KMOD_LCTRL);
        // The symbol is the Cyrillic letter but the place is that of V, so the shortcut can't be
        // told by the symbol alone.
        Press(0x43c, SDL_SCANCODE_V, KMOD_LCTRL);
        Write("м");
        Press(SDLK_LCTRL, SDL_SCANCODE_LCTRL, KMOD_NONE, SDL_KEYUP);
        // Control is up again by now, so this letter must be written: "Zoe" becomes "Zoei".
        Press(SDLK_i, SDL_SCANCODE_I, KMOD_NONE);
        Write("i");
        SDL_Event end{.type = SDL_QUIT};
        SDL_PushEvent(&end);
    };
    EXPECT_EQ(engine::RunInWindow({.title = "Window"}, start), EXIT_SUCCESS);
    EXPECT_EQ(text, "Zoei");
}
