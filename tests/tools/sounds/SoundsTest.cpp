// Sounds are made as their descriptions say, and a faulty description is named with its file and line.
#include <cmath>

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "../../engine/Folder.h"
#include "sounds/Maths.h"
#include "sounds/Mix.h"

namespace sounds
{
namespace
{

// Each test gets its own folder with the two files that descriptions lean on, instruments and
// loudness, so a test writes only the sound itself.
struct SoundsTest : testing::Test
{
    SoundsTest()
    {
        folder.Write("Instruments.txt", "instrument wood # dry\ntone 1 1 0.3 0.5\nnoise 0.2 0.05 900 500\n\n"
                                        "instrument flute\ntone 1 1 20\nattack 0.05\ndamp 0.1\nvibrato 0.2 5\n");
        folder.Write("Loudness.txt", "quiet -30\nmusic -24\n");
    }

    // Writes over the last sound.txt and reads the instruments anew at each call, so a test may
    // change Instruments.txt between two calls.
    Score Read(std::string_view description) const
    {
        folder.Write("sound.txt", description);
        return {folder.path / "sound.txt", Orchestra(folder.path)};
    }

    // Gives "none" if the description can be read. Otherwise it cuts the folder and the separator
    // after it from the message, so what is left begins with the file name and is the same
    // wherever the folder lies.
    std::string FaultOf(std::string_view description) const
    {
        try
        {
            Read(description);
            return "none";
        }
        catch (const bake::Fault& fault)
        {
            return std::string(fault.what()).substr(folder.path.string().size() + 1);
        }
    }

    Folder folder;
};

TEST_F(SoundsTest, NotesStandWhereTheDescriptionPutsThem)
{
    // C4 is pitch 0, so F#4>G4 ends on 7 and comes from 1 below, and its "-" makes it two steps
    // long, 1 s. Swing moves every second step by 0.2 of a step: step 1 starts at 0.5 + 0.1 = 0.6.
    // Brackets weaken a note, here from the voice's 0.5 to 0.3. "low 1 2 ..." repeats its two
    // chord notes until both chords, a bar of 2 steps each, are filled. By the order, "second"
    // takes the first 2 s and "first" begins at 2.
    const auto score = Read("loudness quiet\nstep 0.5\nbar 2\nswing 0.2\n"
                            "voice low wood 0.5 -1\n"
                            "chord C C3 E3\nchord F F3 A3\n"
                            "section first\nchords C F\nlow 1 2 ...\n"
                            "section second\nflute F#4>G4 - | Bb5+x .\nlow . (C4)\n"
                            "order second first\n");
    std::string notes;
    for (const auto& note : score.notes)
        notes += fmt::format("{} {} {} {} {}\n", note.start, note.length, note.pitch, note.slide, note.strength);
    EXPECT_EQ(notes, "0 1 7 -1 1\n"
                     "1 0.5 22 0 1\n"
                     "1 0.5 0 0 1\n"
                     "0.6 0.5 0 0 0.3\n"
                     "2 0.5 -12 0 0.5\n"
                     "2.6 0.5 -8 0 0.5\n"
                     "3 0.5 -7 0 0.5\n"
                     "3.6 0.5 -3 0 0.5\n");
    EXPECT_EQ(score.length, 4);
}

TEST_F(SoundsTest, FaultsNameFileAndLine)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"loudness quiet\nstep 0.1\nwood C4 H4", "sound.txt:3: \"H4\" is no note"},
        {"loudness quiet\nstep 0.1\nwood C4+", "sound.txt:3: \"\" is no note"},
        {"loudness quiet\nstep 0.1\n# bells\nbell C4", "sound.txt:4: there is no instrument or voice \"bell\""},
        {"loudness quiet\nstep fast", "sound.txt:2: \"fast\" should be a number"},
        {"loudness quiet\nstep 0", "sound.txt:2: \"0\" should be above 0"},
        {"loudness quiet\nwood C4", "sound.txt:2: \"step\" must stand before the first note"},
        {"loudness quiet\nstep 1\nbar 3\nwood C4 . | C4",
         "sound.txt:4: the \"|\" after 2 steps stands within a bar of 3"},
        {"loudness quiet\nstep 1\nbar 1\nchord C C4\nchords C\nwood 1 1",
         "sound.txt:5: chords for 1 steps, but there are 2"},
        {"loudness quiet\nstep 1\nwood C4\norder A", "sound.txt:4: there is no section \"A\""},
        {"loudness loud", "sound.txt:1: there is no loudness \"loud\""},
        {"loudness", "sound.txt:1: \"loudness\" needs 1 or more words after it"},
        {"step 1\nwood C4", "sound.txt:1: how loud? \"loudness\" is missing"},
        {"loudness quiet", "sound.txt:1: nothing sounds"},
    };
    for (const auto& [description, fault] : cases)
        EXPECT_EQ(FaultOf(description), fault);

    // The description alone would give "nothing sounds". The fault of the instrument is named
    // instead, because the orchestra is built before the score is read.
    folder.Write("Instruments.txt", "instrument wood\ntone 1 1 0.3\nattack 0.1 0.2\n");
    EXPECT_EQ(FaultOf("loudness quiet"), "Instruments.txt:3: \"0.2\" does not belong here");
}

TEST_F(SoundsTest, AnEffectIsAsLoudAsAskedAndFadesToNothing)
{
    // -30 is what Loudness.txt says for "quiet". The first and last samples must be exactly 0, or
    // the effect would click. Three steps of 0.1 s and their echo have to end within one second,
    // which is rate samples.
    const auto sound = Perform(Read("loudness quiet\nstep 0.1\nroom 0.2 0.5\nwood . C5 E5\n"));
    ASSERT_EQ(sound.size(), 1U);
    EXPECT_NEAR(LoudnessOf(sound, false), Decibels(-30), 1e-9);
    EXPECT_EQ(sound[0].front(), 0);
    EXPECT_EQ(sound[0].back(), 0);
    EXPECT_LT(sound[0].size(), rate);
}

// A tone that lasts over the end of the loop goes on at its beginning.
TEST_F(SoundsTest, ALoopHasNoSeam)
{
    // Eight steps of 0.25 s make 2 s. The note starts at 0.75 s and is held for five steps, just
    // to the end, so what still sounds after it must be carried to the beginning.
    const auto sound = Perform(Read("loudness music\nloop\nstep 0.25\nflute . . . C4 - - - -\n"));
    ASSERT_EQ(sound.size(), 2U);
    ASSERT_EQ(sound[0].size(), rate * 2);
    // No note starts in the first three steps, so sound here can only be the end of the C4.
    EXPECT_GT(PeakOf({sound[0].begin(), sound[0].begin() + 1000}), 0.01);
    // The step from the last sample to the first is measured against the sound's own steps: it
    // must be smaller than the largest of them.
    double largest = 0;
    for (std::size_t i = 1; i < sound[0].size(); ++i)
        largest = std::max(largest, std::abs(sound[0][i] - sound[0][i - 1]));
    EXPECT_LT(std::abs(sound[0].front() - sound[0].back()), largest);
}

// The sum stands for all samples. Whoever changes how instruments sound writes down the new one.
TEST_F(SoundsTest, ASoundIsTheSameOnEveryMachine)
{
    const auto sound = Perform(Read("loudness quiet\nstep 0.1\nroom 0.2 0.5\nwood C5 E5\nflute C4>D4 -\n"));
    // Multiplying by 31 makes the order of the samples count, and the unsigned sum may overflow,
    // as it wraps the same way everywhere. Rounding to whole 1/32767 hides differences in the last
    // digits of a double.
    std::uint32_t sum = 0;
    for (const double value : sound[0])
        sum = sum * 31 + static_cast<std::uint32_t>(std::lround(value * 32767));
    EXPECT_EQ(sum, 4255012908U);
}

// Effects stay unpacked in memory, on two channels, once they have been heard.
TEST(ShippedSounds, FitIntoMemory)
{
    std::uintmax_t effects = 0, all = 0;
    // The path is relative, so the test must run in the directory that holds content. A .wav
    // counts double among the effects for its second channel in memory, while the sum of all takes
    // files as they lie on the disk.
    for (const auto& entry : bake::fs::directory_iterator("content/Audio"))
    {
        all += entry.file_size();
        effects += entry.path().extension() == ".wav" ? entry.file_size() * 2 : 0;
    }
    // Without this, a folder with no .wav in it would pass.
    EXPECT_GT(effects, 0U);
    EXPECT_LT(effects, 10'000'000U);
    EXPECT_LT(all, 12'000'000U);
}

} // namespace
} // namespace sounds
