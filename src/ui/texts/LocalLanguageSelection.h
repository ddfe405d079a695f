// The player's choice of language.
#pragma once

#include "engine/core/Enum.h"

namespace game
{

NAMED_ENUM(LocalLanguage, English, Chinese, French, Japanese, Russian, Portuguese, German, Spanish)

namespace LocalLanguageSelection
{

// Before the first text shows: takes the saved language, which is English until the player chooses another.
void InitLanguage();

// Shows everything in another language. Whoever lets the player choose saves the choice in UserLanguage.
void ChangeLanguage(LocalLanguage language);

} // namespace LocalLanguageSelection

} // namespace game
