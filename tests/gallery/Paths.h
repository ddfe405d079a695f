// Turns marker nodes into a stored path and back, so that a way can be laid out by eye.
#pragma once

#include <filesystem>

namespace gallery
{

// The places of the nodes directly below the first one of a template, in whole units.
void WritePath(const std::filesystem::path& markers, const std::filesystem::path& path);

// A template with a marker at each point, to be shown and moved.
void WriteMarkers(const std::filesystem::path& path, const std::filesystem::path& markers);

} // namespace gallery
