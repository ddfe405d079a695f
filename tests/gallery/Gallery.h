// Everything that screens are made of, on sheets of the size of the screen that stand below each other: the kit, all
// widgets and their looks, motion, and texts in all languages.
#pragma once

#include <filesystem>

#include "engine/core/Node.h"

namespace gallery
{

// Builds the sheets in the world. Throws when a template has a fault.
void Show();

// One template in front of a building, on a sheet of its own. What it names and nobody has made yet is left out and
// logged.
void ShowTemplate(const std::filesystem::path& file);

int SheetCount();
// Moves to a sheet at once.
void TurnTo(int sheet);

} // namespace gallery
