// Reading and writing files, and the complaint that stops the build: it names the file and the line.
#pragma once

#include <filesystem>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>

#include <nlohmann/json_fwd.hpp>

namespace bake
{

namespace fs = std::filesystem;

class Fault : public std::runtime_error
{
public:
    Fault(const fs::path& file, int line, std::string_view text);
};

std::string ReadText(const fs::path& file);
nlohmann::ordered_json ReadJson(const fs::path& file); // comments are welcome

// A line that is another one as soon as the file has changed.
std::string StampOf(const fs::path& file);
fs::path ThisProgram();

// The number of the line in which a place of a text lies.
int LineAt(std::string_view text, std::size_t place);

// The folder into which everything is baked. It remembers what was written, so that leftovers can be removed.
class Output
{
public:
    explicit Output(fs::path root) : root(std::move(root)) {}

    const fs::path& Root() const { return root; }

    // A file that holds these bytes already is left alone.
    void Write(const fs::path& path, std::string_view bytes);

    // A file of an earlier time is still good.
    void Keep(const fs::path& path) { written.insert(root / path); }

    // Removes what stands in a folder and was not written.
    void RemoveOthers(const fs::path& folder) const;

private:
    fs::path root;
    std::set<fs::path> written;
};

} // namespace bake
