/*
 * Turns the lines of a description into a flat list of notes with start, length, pitch and
 * strength. It works in two passes: Read sorts each line into settings, voices, chords and
 * sections, and PlayAll then walks the sections and lets Strike append the notes. The score's
 * length so far is the moment at which the next section starts. Because nothing is played before
 * the last line is read, the final step, swing, loose and bar hold for the whole piece, wherever
 * they stand.
 */
#include "Score.h"

#include <algorithm>
#include <cmath>
#include <random>

#include <fmt/format.h>

namespace sounds
{
namespace
{

struct Voice
{
    Instrument instrument;
    double strength = 1, side = 0;
};

// Keeps its line, so that a mistake found while playing can still be reported where it was
// written.
struct Word
{
    const Line* line;
    std::string_view text;
};

struct Section
{
    std::string name;
    std::map<std::string_view, std::vector<Word>> voices;
    std::vector<Word> chords;
};

using Chord = std::vector<double>;

template <class Map> const auto& Find(const Map& map, const Word& word, std::string_view kind)
{
    const auto found = map.find(word.text);
    if (found == map.end())
        word.line->Complain(fmt::format("there is no {} \"{}\"", kind, word.text));
    return found->second;
}

// "C5", or "3" for the third note of the chord, in semitones above middle C.
double PitchOf(const Word& word, const Chord* chord)
{
    // The place of a letter is its semitone above C, with gaps for the raised notes. So Bb3 gives
    // 11 - 1 - 12 = -2, and F#4 gives 5 + 1 + 0 = 6.
    constexpr std::string_view names = "C D EF G A B";
    const auto text = word.text;
    if (text == "x")
        return 0;
    // A digit counts only if the chord has that many notes: in a chord of three, "4" goes on to
    // the test for names and is refused there.
    if (chord && text.size() == 1 && text[0] > '0' && text[0] <= '0' + static_cast<int>(chord->size()))
        return (*chord)[static_cast<std::size_t>(text[0] - '1')];
    const auto name = text.empty() ? names.npos : names.find(text[0]);
    const int raised = text.size() < 3 ? 0 : text[1] == '#' ? 1 : text[1] == 'b' ? -1 : 0;
    // An unknown letter ends the test first, so back() is not called on an empty text.
    if (name == names.npos || text.size() != (raised == 0 ? 2 : 3) || text.back() < '0' || text.back() > '8')
        word.line->Complain(fmt::format("\"{}\" is no note", word.text));
    return static_cast<int>(name) + raised + 12 * (text.back() - '4');
}

// Reads the lines of a description and then plays them, section by section.
class Reader
{
public:
    Reader(Score& score, const Orchestra& orchestra) : score(score), orchestra(orchestra) {}

    void Read(const Line& line);
    void PlayAll();

private:
    bool ReadSetting(const Line& line);
    void ReadBar(const Line& line);
    void ReadChord(const Line& line);
    void ReadChords(const Line& line);
    void ReadVoice(const Line& line);
    void ReadSteps(const Line& line);

    void Play(const Section& section);
    void Play(const Voice& voice, std::vector<Word> words, const std::vector<Word>& harmony, std::size_t count);
    double Chance(); // from 0 to 1
    void Strike(const Voice& voice, Word word, const Chord* chord, double start, double length);

    Score& score;
    const Orchestra& orchestra;
    double step = 0, swing = 0, loose = 0;
    std::size_t bar = 0; // steps
    std::map<std::string, Voice, std::less<>> voices;
    std::map<std::string, Chord, std::less<>> chords;
    // Starts with one section, for short pieces that never say "section".
    std::vector<Section> sections{1};
    std::vector<Word> order;
    std::minstd_rand random;
};

// The generator starts from its fixed default seed, so the same description gives the same notes
// each time.
double Reader::Chance()
{
    return static_cast<double>(random()) / random.max();
}

// Whether a voice is repeated for as long as its section lasts.
bool GoesOn(const std::vector<Word>& words)
{
    // A lone "..." has nothing to repeat; it is left as a step, and PitchOf refuses it.
    return words.size() > 1 && words.back().text == "...";
}

std::vector<Word> WordsAfterFirst(const Line& line)
{
    std::vector<Word> words;
    for (std::size_t i = 1; i < line.words.size(); ++i)
        words.push_back({&line, line.words[i]});
    return words;
}

bool Reader::ReadSetting(const Line& line)
{
    const std::map<std::string_view, std::vector<double*>> settings = {
        {"step", {&step}},
        {"swing", {&swing}},
        {"loose", {&loose}},
        {"loop", {}},
        {"room", {&score.room, &score.roomSeconds}},
    };
    const auto setting = settings.find(line.words[0]);
    if (setting == settings.end())
        return false;
    line.AtMost(setting->second.size());
    for (std::size_t i = 0; i < setting->second.size(); ++i)
        *setting->second[i] = line.Positive(i + 1);
    score.loops |= line.words[0] == "loop";
    return true;
}

void Reader::ReadBar(const Line& line)
{
    line.AtMost(1);
    const double steps = line.Positive(1);
    if (steps != std::floor(steps))
        line.Complain("a bar has a whole number of steps");
    bar = static_cast<std::size_t>(steps);
}

void Reader::ReadChords(const Line& line)
{
    if (bar == 0)
        line.Complain("\"bar\" must stand before the first chords");
    // Replaces earlier chords of the section, whereas the steps of a voice add up over several
    // lines.
    sections.back().chords = WordsAfterFirst(line);
}

void Reader::ReadVoice(const Line& line)
{
    line.AtMost(4);
    const auto& instrument = Find(orchestra.instruments, {&line, line.Word(2)}, "instrument");
    const double strength = line.words.size() > 3 ? line.Positive(3) : 1;
    const double side = line.Number(4, 0);
    if (std::abs(side) > 1)
        line.Complain("left is -1, right is 1, and nothing lies beyond");
    voices[line.words[1]] = {instrument, strength, side};
}

void Reader::ReadChord(const Line& line)
{
    // A name used twice adds its notes to the chord already there.
    auto& chord = chords[line.Word(1)];
    for (std::size_t i = 2; i < line.words.size(); ++i)
        chord.push_back(PitchOf({&line, line.words[i]}, nullptr));
}

void Reader::ReadSteps(const Line& line)
{
    const auto& name = line.words[0];
    // An instrument can be played under its own name without a "voice" line, then at strength 1
    // and in the middle.
    if (!voices.contains(name))
        voices[name] = {Find(orchestra.instruments, {&line, name}, "instrument or voice")};
    line.Word(1);
    if (step == 0)
        line.Complain("\"step\" must stand before the first note");
    auto& steps = sections.back().voices[name];
    // A "|" is checked and dropped, so it takes no time: with bar 8 it may stand after 8 or 16
    // steps, but not after 7.
    for (const auto& word : WordsAfterFirst(line))
        if (word.text != "|")
            steps.push_back(word);
        else if (bar == 0 || steps.size() % bar != 0)
            line.Complain(fmt::format("the \"|\" after {} steps stands within a bar of {}", steps.size(), bar));
}

void Reader::Read(const Line& line)
{
    const auto& word = line.words[0];
    if (ReadSetting(line))
        return;
    if (word == "loudness")
        score.loudness = Find(orchestra.loudness, {&line, line.Word(1)}, "loudness");
    else if (word == "voice")
        ReadVoice(line);
    else if (word == "chord")
        ReadChord(line);
    else if (word == "chords")
        ReadChords(line);
    else if (word == "bar")
        ReadBar(line);
    else if (word == "order")
        order = WordsAfterFirst(line);
    else if (word == "section")
        sections.push_back({line.Word(1), {}, {}});
    else
        ReadSteps(line);
}

void Reader::PlayAll()
{
    // Of two sections with the same name, the later one is found.
    std::map<std::string_view, const Section*> byName;
    for (const auto& section : sections)
        byName[section.name] = &section;
    for (const auto& word : order)
        Play(*Find(byName, word, "section"));
    if (order.empty())
        for (const auto& section : sections)
            Play(section);
}

void Reader::Play(const Section& section)
{
    // Four chords at bar 8 cover 32 steps. The section lasts as long as its chords or its longest
    // voice, "..." not counted; a voice that ends sooner is silent for the rest.
    const auto harmony = section.chords.size() * bar;
    auto count = harmony;
    for (const auto& [name, words] : section.voices)
        count = std::max(count, words.size() - (GoesOn(words) ? 1 : 0));
    // Keeps i / bar within the chords when the voices are played.
    if (harmony != 0 && count > harmony)
        section.chords[0].line->Complain(fmt::format("chords for {} steps, but there are {}", harmony, count));
    for (const auto& [name, words] : section.voices)
        Play(voices.find(name)->second, words, section.chords, count);
    // Not before all voices are played, since they start at the same moment.
    score.length += static_cast<double>(count) * step;
}

void Reader::Play(const Voice& voice, std::vector<Word> words, const std::vector<Word>& harmony, std::size_t count)
{
    if (GoesOn(words))
    {
        words.pop_back();
        // The words are a copy, so the section keeps its short pattern for the next time. In 8
        // steps "1 . 3 2" becomes "1 . 3 2 1 . 3 2"; the last round may be cut short.
        for (std::size_t i = 0; words.size() < count; ++i)
            words.push_back(words[i]);
    }
    for (std::size_t i = 0; i < words.size(); ++i)
    {
        const auto& word = words[i];
        if (word.text == "." || word.text == "-")
            continue;
        // "C5 - -" is one note of three steps. As repeats are written out before this, a "-" at
        // the start of a pattern prolongs the last note of the round before.
        std::size_t held = 1;
        while (i + held < words.size() && words[i + held].text == "-")
            ++held;
        const Chord* chord = nullptr;
        if (!harmony.empty())
            chord = &Find(chords, harmony[i / bar], "chord");
        // Steps count from 0, so the second and the fourth are late. With step 0.08 and swing 0.1
        // that is 0.008 seconds; the length stays as it is.
        const double late = i % 2 == 1 ? swing : 0;
        Strike(voice, word, chord, score.length + (static_cast<double>(i) + late) * step,
               static_cast<double>(held) * step);
    }
}

void Reader::Strike(const Voice& voice, Word word, const Chord* chord, double start, double length)
{
    Note note{voice.instrument, start, length, 0, 0, voice.strength, voice.side};
    // A word is either soft or strong: "(C5)!" loses its "!" but keeps the brackets, which PitchOf
    // refuses.
    if (word.text.starts_with('(') && word.text.ends_with(')'))
    {
        note.strength *= 0.6;
        word.text = word.text.substr(1, word.text.size() - 2);
    }
    else if (word.text.ends_with('!'))
    {
        note.strength *= 1.4;
        word.text.remove_suffix(1);
    }
    // Drawn once for the word, so that notes struck together drift together. Loose 0.01 delays
    // them by up to 0.01 seconds and takes away up to 8 % of their strength.
    note.start += loose * Chance();
    note.strength *= 1 - 8 * loose * Chance(); // who is loose in time is so in strength
    // In "C4+E4" the first part ends at 2 and the next begins at 3. There find gives npos, so
    // substr takes the rest and the loop ends.
    for (std::size_t from = 0, end = 0; end != word.text.npos; from = end + 1)
    {
        end = word.text.find('+', from);
        const Word one{word.line, word.text.substr(from, end - from)};
        const auto arrow = one.text.find('>');
        if (arrow == one.text.npos)
            note.pitch = PitchOf(one, chord);
        else
        {
            note.pitch = PitchOf({word.line, one.text.substr(arrow + 1)}, chord);
            // Counted from the goal back to the start: D5>E5 has pitch 16 and slide 14 - 16 = -2.
            note.slide = PitchOf({word.line, one.text.substr(0, arrow)}, chord) - note.pitch;
        }
        note.seed = static_cast<unsigned>(score.notes.size()) + 1;
        score.notes.push_back(note);
        // With a strum of 0.02, the third note of a word starts 0.04 seconds after the first.
        note.start += voice.instrument.strum;
    }
}

} // namespace

Score::Score(const bake::fs::path& file, const Orchestra& orchestra)
{
    // Must live until PlayAll is done, as the reader's words point into it.
    const auto lines = ReadLines(file);
    Reader reader(*this, orchestra);
    for (const auto& line : lines)
        reader.Read(line);
    reader.PlayAll();
    if (notes.empty())
        throw bake::Fault(file, 1, "nothing sounds");
    // 0 stands for not set, so a kind of exactly 0 decibels is refused as well.
    if (loudness == 0)
        throw bake::Fault(file, 1, "how loud? \"loudness\" is missing");
}

} // namespace sounds
