// Sound files: plain ones that are there at once, and packed ones for music.
#pragma once

#include <filesystem>

#include "Mix.h"

namespace sounds
{

void WriteWav(const std::filesystem::path& file, const Sound& sound);
void WriteOgg(const std::filesystem::path& file, const Sound& sound);

} // namespace sounds
