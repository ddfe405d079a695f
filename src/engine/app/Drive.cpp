/*
 * Plays the game by text commands from standard input, with one answer line for each. Main reads
 * the options, opens the store and makes a Drive; ObeyAll then takes line after line, and Obey
 * picks the method for the first word. Commands let the game go on through Pass, which steps the
 * session in fixed frames and keeps track of the top window. Touches go through Reach and
 * TouchPoint, which find a point that a finger could really hit. A failed command doesn't end the
 * run, but it is remembered in options.failed and decides the exit status, even across a restart.
 */
#include "engine/app/Drive.h"

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <iomanip>
#include <map>
#include <optional>
#include <sstream>
#include <stdexcept>

#include <fmt/format.h>
#include <glm/geometric.hpp>

#include "engine/app/NamedValues.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/draw/Graphics.h"
#include "engine/services/Store.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Label.h"

namespace engine
{

namespace
{

// Length of one step of the game, in seconds. The waits below are counted in these steps and not
// in real time.
constexpr float frame = 1.0f / 30;
constexpr float openingTime = 1; // seconds until all of a window has come
// How long value and give wait for a figure to exist, and window for its window.
constexpr int patience = 30;     // seconds

constexpr std::string_view help =
    R"(Plays the game without a screen. Start it with --save FOLDER (made if missing) and, for a picture of each window that
opens, --pictures FOLDER. With --clock SECONDS it begins at that time of day, as with "clock". Then give it one command a
line:
  run SECONDS            let the game go on
  tap TARGET             a node by name, also with those of nodes above it ("Hall/LevelUp"), or a point "x,y" in design
                         units from the centre
  wait TARGET            let the game go on until this can be tapped, for ten minutes at most
  hold TARGET [SECONDS]  press for a while (1 second)
  drag TARGET TARGET     from one to the other
  carry TARGET TARGET    the same, but the finger stays down
  drop                   lifts it
  type TEXT              with the keyboard, into the field that was tapped
  key NAME               one that writes nothing: Back (Escape), Enter, Backspace, Delete, Left, Right, Home, End
  tree [PATH]            what is on the screen: names, texts, what lies inside
  text PATH              what a label says, or the first one below the node
  value NAME             a figure of the game, as soon as it has opened; they are listed below
  windows                the open windows
  window NAME            let the game go on until this one lies on top and has finished opening
  give NAME AMOUNT       more of a figure, where weeks of play would be needed
  save                   write everything to the disk now
  pause SECONDS          the program in the background for a while
  restart                quit and start again
  clock SECONDS          set the time of day, in seconds since 1970
  size WIDTH HEIGHT      of the screen, in pixels
  shot FILE.png          a picture of the screen
Names with blanks stand in double quotes. Empty lines and those that start with # are for people.
)";

// Splits at blanks, but keeps what stands in double quotes together: tap "Big Hall/Up" gives the
// two words tap and Big Hall/Up.
std::vector<std::string> WordsOf(const std::string& line)
{
    std::vector<std::string> words;
    std::istringstream rest(line);
    for (std::string word; rest >> std::quoted(word);)
        words.push_back(word);
    return words;
}

double Number(std::string_view text)
{
    const auto value = ParseNumber<double>(text);
    if (!value)
        throw std::invalid_argument(fmt::format("'{}' is no number", text));
    return *value;
}

// The optional form: "hold X" has no word at place 2 and so gets the missing value, while a word
// that is there must still be a number.
double Number(const std::vector<std::string>& words, std::size_t place, double missing)
{
    return place < words.size() ? Number(words[place]) : missing;
}

const std::string& Word(const std::vector<std::string>& words, std::size_t place)
{
    if (place >= words.size())
        throw std::invalid_argument("something is missing");
    return words[place];
}

void SetClock(const std::string& seconds)
{
    // The clock counts milliseconds, so "12.5" sets 12500.
    World::Instance().Time().DriveUtc(std::llround(Number(seconds) * 1000));
}

// Keeps every answer on a single line, so that a reader can match answers to commands by counting
// lines. A line break becomes a backslash and an n.
std::string OneLine(std::string_view text)
{
    std::string line;
    for (const char letter : text)
        line += letter == '\n' ? std::string("\\n") : std::string(1, letter);
    return line;
}

// The result is never empty, so callers may take front() without a check.
std::vector<Node*> Matches(std::string_view path)
{
    auto found = World::Instance().All(path);
    if (found.empty())
        throw std::invalid_argument(fmt::format("there is no {} on the screen", path));
    return found;
}

// The point on the screen where a player would touch the target.
Vec2 TouchPoint(const std::string& target)
{
    // A comma alone decides that the target is a point, so a node with a comma in its name can't
    // be reached by that name.
    const auto comma = target.find(',');
    if (comma != std::string::npos)
    {
        const Vec2 units{Number(target.substr(0, comma)), Number(target.substr(comma + 1))};
        return Screen::Current().WorldToPixels().Point(units / Screen::unitsPerWorld);
    }
    // Why the latest match was passed over. Matches gives at least one node, so this is filled
    // whenever the loop ends without a result.
    std::string obstacle;
    // Several nodes can match; the first one that a finger can hit is taken, and the others are
    // passed over.
    for (const auto* node : Matches(target))
    {
        const auto& screen = Screen::Current();
        const auto point = screen.WorldToPixels().Point(Vec2{MiddleOf(*node)});
        if (point.x < 0 || point.y < 0 || point.x > static_cast<float>(screen.width) ||
            point.y > static_cast<float>(screen.height))
        {
            obstacle = "lies outside the screen";
            continue;
        }
        // Asks the input driver what a touch here would really hit. A hit on something inside the
        // node counts as well, such as a picture within a button.
        const auto* touched = InputDriver::Instance().Touched(point);
        if (!touched || !touched->IsPartOf(*node))
        {
            obstacle = touched ? "is covered by " + touched->Path() : "takes no touch";
            continue;
        }
        // This throws at once instead of trying the next match. Reach and Await catch it and look
        // again after some time has passed.
        if (InputDriver::Instance().Slips().ComesTooSoon(point, touched))
            throw std::invalid_argument(target + " has only just come under the finger");
        return point;
    }
    throw std::invalid_argument(fmt::format("{} {}", target, obstacle));
}

void Describe(const Node& node, std::string& line)
{
    line += node.Name();
    if (const auto* label = node.Get<Label>())
        line += fmt::format("\"{}\"", OneLine(label->Text()));
    // Opens the bracket at the first active child and parts the later ones. If it is a blank after
    // the loop, a bracket is open and must be closed. A node Hall with one active child Up that is
    // labelled Go reads Hall(Up"Go"); without active children no bracket appears.
    const char* gap = "(";
    for (const auto& child : node.Children())
    {
        if (!child->ActiveSelf())
            continue;
        line += std::exchange(gap, " ");
        Describe(*child, line);
    }
    if (*gap == ' ')
        line += ')';
}

// Without a buffer, so that a restarted program goes on with the next line.
std::optional<std::string> ReadLine()
{
    std::string line;
    char letter = 0;
    while (read(STDIN_FILENO, &letter, 1) == 1)
    {
        if (letter == '\n')
            return line;
        line += letter;
    }
    // A last line without a line break still counts. Nothing at all means the end of the input,
    // which ends ObeyAll, whereas an empty line comes back as an empty text.
    return line.empty() ? std::nullopt : std::optional(line);
}

} // namespace

int Drive::Main(int argc, char** argv, const std::function<void()>& start)
{
    const Words words(argv + 1, argv + argc);
    if (words == Words{"--help"})
    {
        fmt::print("{}\nFigures:\n{}", help, NamedValues::Describe());
        return EXIT_SUCCESS;
    }
    try
    {
        Options options;
        auto& time = World::Instance().Time();
        time.DriveUtc(time.UtcMilliseconds()); // unless another time is given
        // An option with a value takes the next word by moving i on, and Word throws if there is
        // none. --failed comes from Restart, to carry an earlier failure into the new process.
        for (std::size_t i = 0; i < words.size(); ++i)
        {
            if (words[i] == "--save")
                options.save = Word(words, ++i);
            else if (words[i] == "--pictures")
                options.pictures = Word(words, ++i);
            else if (words[i] == "--clock")
                SetClock(Word(words, ++i));
            else if (words[i] == "--failed")
                options.failed = true;
            else
                throw std::invalid_argument(fmt::format("'{}' is no option; see --help", words[i]));
        }
        if (options.save.empty())
            throw std::invalid_argument("--save FOLDER is missing; see --help");
        if (!options.pictures.empty())
            std::filesystem::create_directories(options.pictures);
        // Has to come before the Drive is made, because its constructor already lets the game run
        // for a frame.
        Store::Instance().OpenAlone(options.save);
        Drive drive(std::move(options), start);
        drive.ObeyAll();
        return drive.options.failed ? EXIT_FAILURE : EXIT_SUCCESS;
    }
    catch (const std::exception& fault)
    {
        fmt::print("error {}\n", OneLine(fault.what()));
        return EXIT_FAILURE;
    }
}

Drive::Drive(Options wanted, const std::function<void()>& start) : options(std::move(wanted)), session(start)
{
    // After this frame WatchWindows has run once, so the first command finds the top window known.
    Pass(frame);
}

// Defined here because destroying the held Graphics needs its full type.
Drive::~Drive() = default;

void Drive::ObeyAll()
{
    while (const auto line = ReadLine())
    {
        // The carriage return counts as blank, so an empty line from a file with Windows line ends
        // is skipped too.
        const auto first = line->find_first_not_of(" \t\r");
        if (first == std::string::npos || (*line)[first] == '#')
            continue;
        std::string answer;
        try
        {
            answer = Obey(*line);
        }
        catch (const GameOver&)
        {
            // Leaves the loop instead of becoming an answer, so no further line is obeyed.
            throw;
        }
        catch (const std::exception& fault)
        {
            // Never set back: one failure makes the whole run end with a failing status.
            options.failed = true;
            answer = fmt::format("error {}", OneLine(fault.what()));
        }
        fmt::print("{}\n", answer);
        // A program at the other end of a pipe may wait for this answer before it sends the next
        // command.
        std::fflush(stdout);
    }
    session.Quit();
}

std::string Drive::Obey(const std::string& line)
{
    using Command = std::string (Drive::*)(const Words&);
    // "windows" shares Value with "value", which tells them apart by the first word.
    static const std::map<std::string, Command, std::less<>> commands{
        {"run", &Drive::Run},     {"tap", &Drive::Tap},       {"hold", &Drive::Hold},       {"drag", &Drive::Drag},
        {"carry", &Drive::Carry}, {"drop", &Drive::Drop},     {"tree", &Drive::Tree},       {"text", &Drive::Text},
        {"value", &Drive::Value}, {"windows", &Drive::Value}, {"save", &Drive::Save},       {"pause", &Drive::Pause},
        {"clock", &Drive::Clock}, {"size", &Drive::Size},     {"restart", &Drive::Restart}, {"shot", &Drive::Shot},
        {"give", &Drive::Give},   {"window", &Drive::Window}, {"wait", &Drive::Wait},       {"type", &Drive::Type},
        {"key", &Drive::Press}};

    const auto words = WordsOf(line);
    const auto command = commands.find(words.empty() ? "" : words.front());
    if (command == commands.end())
        throw std::invalid_argument(fmt::format("'{}' is no command", line));
    // The command itself stays in the list as word 0, so arguments begin at 1.
    const auto result = (this->*command->second)(words);
    return result.empty() ? "ok" : fmt::format("ok {}", OneLine(result));
}

// Rounds to whole frames. The bound of half a frame swallows the rounding errors of the repeated
// subtraction: 1 second gives 30 steps, 0.02 gives one and 0.01 none.
void Drive::Pass(float seconds)
{
    for (; seconds > frame / 2; seconds -= frame)
    {
        session.Step(frame);
        WatchWindows();
    }
}

void Drive::WatchWindows()
{
    const auto top = NamedValues::Read("window").value_or("");
    // Counts how long the same name has been on top and starts at 0 with each change. Window
    // relies on it to know that the opening is over.
    topWindowAge = top == topWindow ? topWindowAge + frame : 0;
    topWindow = top;
    // The insert stands last on purpose: the name is marked only once the window has fully come,
    // and each name gets one picture in a process.
    if (!options.pictures.empty() && topWindowAge >= openingTime && pictured.insert(top).second)
        Picture(options.pictures / (top + ".png"));
}

void Drive::Picture(const std::filesystem::path& file)
{
    const auto& screen = Screen::Current();
    // Made at the first picture and kept for later ones. Its size is fixed then, which is why Size
    // throws it away.
    if (!graphics)
        graphics = std::make_unique<Graphics>(screen.width, screen.height);
    DrawList picture;
    picture.Collect(World::Instance().Root(), graphics->View());
    graphics->Save(picture, file);
}

std::string Drive::Run(const Words& words)
{
    // Goes in pieces of a second at most, since Pass counts down in float and a long time would
    // lose precision there. "run 2.5" passes 1, 1 and 0.5 seconds, which is 75 frames.
    for (auto left = Number(Word(words, 1)); left > 0; left -= 1)
        Pass(static_cast<float>(std::min(left, 1.0)));
    return {};
}

// What is still on its way, or covered by what is just closing, is waited for.
Vec2 Drive::Reach(const std::string& target)
{
    constexpr float rest = 8; // pixels; what only sways can be hit
    std::optional<Vec2> before;
    for (float waited = 0;; waited += frame)
    {
        try
        {
            const auto point = TouchPoint(target);
            // Two looks less than 8 pixels apart mean that the target has come to rest, so a still
            // one is returned one frame after the first look. After a second a moving one is taken
            // where it is.
            if (waited >= 1 || (before && glm::distance(*before, point) < rest))
                return point;
            before = point;
        }
        catch (const std::invalid_argument&)
        {
            // Before a second has passed the target may still appear or become free; later the
            // reason goes to the caller.
            if (waited >= 1)
                throw;
        }
        Pass(frame);
    }
}

std::string Drive::Tap(const Words& words)
{
    const auto point = Reach(Word(words, 1));
    InputDriver::Instance().Down(point);
    // The game gets a frame with the finger down before it is lifted, and another one to react to
    // the tap.
    Pass(frame);
    InputDriver::Instance().Up(point);
    Pass(frame);
    return {};
}

std::string Drive::Hold(const Words& words)
{
    const auto point = Reach(Word(words, 1));
    InputDriver::Instance().Down(point);
    Pass(static_cast<float>(Number(words, 2, 1)));
    InputDriver::Instance().Up(point);
    Pass(frame);
    return {};
}

// Drop lifts the finger where Carry left it and doesn't look at the words.
std::string Drive::Drag(const Words& words)
{
    Carry(words);
    return Drop(words);
}

std::string Drive::Carry(const Words& words)
{
    const auto from = Reach(Word(words, 1));
    // Both ends are found before the finger goes down, because Reach may let frames pass, which
    // would lengthen the press. The end is kept in a member for a later Drop.
    finger = Reach(Word(words, 2));
    constexpr int steps = 12;
    auto& input = InputDriver::Instance();
    input.Down(from);
    // Moves in a straight line, one step a frame, so that the game sees a movement and not a jump:
    // step 6 is halfway, step 12 the end, after 0.4 seconds.
    for (int i = 1; i <= steps; ++i)
    {
        Pass(frame);
        input.Move(from + (finger - from) * (static_cast<float>(i) / steps));
    }
    Pass(frame);
    return {};
}

std::string Drive::Drop(const Words&)
{
    InputDriver::Instance().Up(finger);
    Pass(frame);
    return {};
}

std::string Drive::Type(const Words& words)
{
    // Without a field in focus the text would go nowhere, so a tap on one has to come first. Only
    // one word is written; a text with blanks needs quotes.
    if (!InputDriver::Instance().Focus())
        throw std::invalid_argument("there is no field to write in");
    InputDriver::Instance().Write(Word(words, 1));
    Pass(frame);
    return {};
}

std::string Drive::Press(const Words& words)
{
    const auto key = ParseEnum<Key>(Word(words, 1));
    if (!key)
        throw std::invalid_argument(fmt::format("there is no key '{}'", words[1]));
    InputDriver::Instance().Press(*key);
    Pass(frame);
    return {};
}

std::string Drive::Tree(const Words& words)
{
    std::string line;
    // With a path only the first match is described, even if it is inactive. Without one the
    // active children of the root stand side by side, and the root is not named.
    if (words.size() > 1)
    {
        Describe(*Matches(words[1]).front(), line);
        return line;
    }
    for (const auto& child : World::Instance().Root().Children())
    {
        if (!child->ActiveSelf())
            continue;
        line += line.empty() ? "" : " ";
        Describe(*child, line);
    }
    return line;
}

std::string Drive::Text(const Words& words)
{
    // The label may be the node's own or lie below it, but only the first matching node is
    // searched.
    const auto* label = Matches(Word(words, 1)).front()->GetInChildren<Label>();
    if (!label)
        throw std::invalid_argument(words[1] + " holds no text");
    return label->Text();
}

// Asks once a second for as long as there is no answer yet.
template <class NotYet, class Ask> auto Drive::Await(int seconds, const Ask& ask)
{
    // NotYet is the kind of failure worth waiting for; others leave at once. The count is tested
    // after a failed try, so 2 seconds mean up to three tries with a second of play between them,
    // and the last failure is thrown on.
    for (;; --seconds)
    {
        try
        {
            return ask();
        }
        catch (const NotYet&)
        {
            if (seconds <= 0)
                throw;
        }
        Pass(1);
    }
}

std::string Drive::Value(const Words& words)
{
    // For "windows" the command is itself the name of the figure; for "value" the name starts at
    // word 1. The remaining words are joined with blanks, so a name of several words needs no
    // quotes.
    const bool isCommand = words.front() != "value";
    auto name = isCommand ? words.front() : Word(words, 1);
    for (std::size_t i = isCommand ? 1 : 2; i < words.size(); ++i)
        name += ' ' + words[i];
    const auto read = [&]
    {
        const auto value = NamedValues::Read(name);
        // An unknown name fails at once, since Await only waits out ValueNotYet.
        if (!value)
            throw std::invalid_argument(fmt::format("the game knows no value '{}'", name));
        return *value;
    };
    return Await<ValueNotYet>(patience, read);
}

std::string Drive::Give(const Words& words)
{
    const auto give = [&]
    {
        // Reading word 2 first also proves that word 1 is there, which is used unchecked below.
        const auto amount = Number(Word(words, 2));
        if (amount <= 0 || !NamedValues::Give(words[1], amount))
            throw std::invalid_argument(fmt::format("{} {} cannot be given", words[2], words[1]));
        return std::string();
    };
    return Await<ValueNotYet>(patience, give);
}

std::string Drive::Window(const Words& words)
{
    const auto& name = Word(words, 1);
    // A window that has been on top for long enough is accepted without a wait. One that is
    // covered meanwhile starts again at age 0.
    for (float waited = 0; topWindow != name || topWindowAge < openingTime; waited += frame)
    {
        if (waited > patience)
            throw std::runtime_error(fmt::format("{} does not open; on top is {}", name, topWindow));
        Pass(frame);
    }
    return {};
}

std::string Drive::Wait(const Words& words)
{
    const auto& target = Word(words, 1);
    // TouchPoint reports a missing, covered or outlying target as invalid_argument, and that is
    // what is waited out here: 600 seconds with one look in each.
    Await<std::invalid_argument>(600, [&] { return TouchPoint(target); });
    return {};
}

std::string Drive::Save(const Words&)
{
    // Only the game knows what belongs to a whole state, and it saves one when it goes to the background.
    session.Pause(true);
    // No frame passes in between and the clock stands, so the game comes back to the same moment.
    session.Pause(false);
    if (!Store::Instance().Save())
        throw std::runtime_error("not saved");
    return {};
}

std::string Drive::Pause(const Words& words)
{
    const auto away = Number(Word(words, 1));
    auto& time = World::Instance().Time();
    session.Pause(true);
    // The clock moves while the game is paused, so on its return it finds the time gone without
    // having played it: "pause 60" adds 60000 milliseconds and no frames.
    time.DriveUtc(time.UtcMilliseconds() + std::llround(away * 1000));
    session.Pause(false);
    Pass(frame);
    return {};
}

std::string Drive::Clock(const Words& words)
{
    SetClock(Word(words, 1));
    return {};
}

std::string Drive::Size(const Words& words)
{
    const auto width = Number(Word(words, 1)), height = Number(Word(words, 2));
    if (std::min(width, height) < 1 || std::max(width, height) > 10000)
        throw std::invalid_argument("no screen is that large or small");
    Screen::Current().width = static_cast<int>(width);
    Screen::Current().height = static_cast<int>(height);
    // The old one was made for the former size; the next picture makes a new one.
    graphics.reset();
    Pass(frame);
    return {};
}

std::string Drive::Shot(const Words& words)
{
    Picture(Word(words, 1));
    return words[1];
}

std::string Drive::Restart(const Words&)
{
    session.Quit();
    // Answers here because a successful execv never returns to ObeyAll. The flush is needed too,
    // as text still in the buffer would be lost with the old process.
    fmt::print("ok\n");
    std::fflush(stdout);
    // Three decimals keep the milliseconds, so the new process goes on at the same time of day.
    const auto clock = fmt::format("{:.3f}", static_cast<double>(World::Instance().Time().UtcMilliseconds()) / 1000);
    // The link leads to the running program itself, whatever name or folder it was called from.
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    std::vector<std::string> call{program, "--save", options.save, "--clock", clock};
    if (!options.pictures.empty())
        call.insert(call.end(), {"--pictures", options.pictures});
    if (options.failed)
        call.emplace_back("--failed");
    // execv wants plain pointers with a null at the end. They point into the strings of call,
    // which must not change from here on.
    std::vector<char*> arguments;
    for (auto& word : call)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);
    // Replaces this process and keeps standard input open, so the next command is read by the new
    // one. It returns only if it fails, hence the throw.
    execv(program.c_str(), arguments.data());
    throw std::runtime_error("the program could not be started again");
}

} // namespace engine
