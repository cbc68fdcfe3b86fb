/*
 * Splits a text into named options by means of a regular expression.
 */
#include "core/app/start/ExecutionArguments.h"

#include "engine/Error.h"

#include <regex>

namespace Morvane::Core {

ExecutionArguments ParseArguments(std::string_view text)
{
    // An option must begin the text or follow a blank, so the dash in a-b starts none. From
    // -mode="fast" /log come mode with the value fast and log with an empty one.
    const std::regex argument(R"~((?:^|\s)[-/]([\w\x80-\xFF]+)(?:="?(\S*?)"?(?=\s|$))?)~"); // letters are UTF-8
    ExecutionArguments arguments;
    for (std::cregex_iterator found(text.data(), text.data() + text.size(), argument), end; found != end; ++found)
        if (const std::string name = (*found)[1]; !arguments.Add(name, (*found)[2]))
            throw Engine::ArgumentError("An item with the same key has already been added. Key: " + name, "args");
    return arguments;
}

}
