// An empty folder that goes away with the test.
#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>
#include <string_view>

// Owns the directory on disk. It can't be copied, since the first copy to go would delete the
// folder under the other.
struct Folder
{
    Folder()
    {
        // mkdtemp writes the final name over the X's, so it needs a string of its own to change.
        std::string name = (std::filesystem::temp_directory_path() / "test-XXXXXX").string();
        path = mkdtemp(name.data());
    }
    ~Folder() { std::filesystem::remove_all(path); }
    Folder(const Folder&) = delete;
    Folder& operator=(const Folder&) = delete;

    void Write(const std::filesystem::path& file, std::string_view bytes) const
    {
        // Lets a file lie in subfolders that don't exist yet.
        std::filesystem::create_directories((path / file).parent_path());
        std::ofstream(path / file, std::ios::binary) << bytes;
    }
    std::string Read(const std::filesystem::path& file) const
    {
        // A file that can't be opened reads as empty.
        std::ifstream stream(path / file, std::ios::binary);
        return {std::istreambuf_iterator(stream), {}};
    }

    std::filesystem::path path;
};
