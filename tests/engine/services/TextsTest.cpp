/*
 * Reads a small table of texts in several languages and changes the language under it. Lookups
 * that fail fall back to the key, and the reports are counted in the errors of the scene.
 */
#include "engine/services/Texts.h"

#include "engine/Scene.h"

using engine::Texts;

namespace
{

class TextsTest : public Scene
{
protected:
    Texts texts{"key\tGerman\tEnglish\tFrench\n"
                "Hello\tHallo\tHello there\tBonjour\n"
                "Lines\tEins\\nZwei\tOne\\nTwo\\n\tUn\n"};
};

} // namespace

TEST_F(TextsTest, ReadsInTheChosenLanguage)
{
    EXPECT_EQ(texts.Language(), "English");
    EXPECT_EQ(texts.Get("Hello"), "Hello there");
    EXPECT_EQ(texts.Get("Lines"), "One\nTwo\n");
    texts.SetLanguage("French");
    EXPECT_EQ(texts.Get("Hello"), "Bonjour");
    EXPECT_EQ(texts.Get("Lines"), "Un");
    EXPECT_TRUE(texts.Has("Lines"));
    EXPECT_FALSE(texts.Has("key"));
    EXPECT_FALSE(texts.Has("Missing"));
    EXPECT_EQ(texts.Get("Missing"), "Missing");
    // Asked twice, reported once.
    EXPECT_EQ(texts.Get("Missing"), "Missing");
    EXPECT_EQ(errors.size(), 1u);

    texts.SetLanguage("Latin");
    EXPECT_EQ(texts.Language(), "French");
    EXPECT_EQ(errors.size(), 2u);
    EXPECT_EQ(Texts("").Get("Hello"), "Hello");
}

TEST_F(TextsTest, WatchersHearOfEachChoiceWhileTheyLive)
{
    std::string heard;
    auto leaving = texts.Watch([&] { heard += "gone "; });
    Texts::Watcher late;
    const auto faulty = texts.Watch(
        [&]
        {
            // While being told, this watcher removes one, adds another and throws. The rest must
            // still be told, and the new one waits for the next choice: "late" is missing after
            // the first and there after the second. Both throws end up as errors.
            leaving = nullptr;
            if (!late)
                late = texts.Watch([&] { heard += "late "; });
            throw std::runtime_error("fault");
        });
    const auto last = texts.Watch([&] { heard += texts.Language() + " "; });

    texts.SetLanguage("German");
    EXPECT_EQ(heard, "gone German ");
    texts.SetLanguage("German");
    EXPECT_EQ(heard, "gone German German late ");
    EXPECT_EQ(errors.size(), 2u);
}
