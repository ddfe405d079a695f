// Remembers from which sources each part of the content was made, so that only what changed is made again.
#pragma once

#include <string>
#include <vector>

#include "Source.h"

namespace bake
{

class Steps
{
public:
    Steps(fs::path content, fs::path output);

    // Does the work if a file in one of the folders, or this program, has changed since it was last done.
    template <class Work>
    void Run(const std::string& name, const std::vector<std::string>& folders, const Work& work) const
    {
        const auto now = Stamp(folders);
        const auto memory = output / ".made" / name;
        if (fs::exists(memory) && ReadText(memory) == now)
            return;
        fs::remove(memory);
        work();
        Output(output).Write(fs::path(".made") / name, now);
    }

private:
    std::string Stamp(const std::vector<std::string>& folders) const;

    fs::path content, output;
};

} // namespace bake
