#include "core/app/start/ExecutionArguments.h"

#include "engine/Error.h"

#include <cctype>

namespace Morvane::Core {

ExecutionArguments ParseArguments(std::string_view text)
{
    const auto isBlank = [](char letter) { return std::isspace(static_cast<unsigned char>(letter)) != 0; };
    const auto isOfName = [](char letter) {
        return std::isalnum(static_cast<unsigned char>(letter)) != 0 || letter == '_' || letter < 0;
    };
    const auto findEnd = [&](size_t from, const auto& goesOn) {
        while (from < text.size() && goesOn(text[from]))
            ++from;
        return from;
    };

    ExecutionArguments arguments;
    for (size_t i = 0; i < text.size(); ++i) {
        if ((text[i] != '-' && text[i] != '/') || (i > 0 && !isBlank(text[i - 1])))
            continue;
        const size_t nameEnd = findEnd(i + 1, isOfName);
        if (nameEnd == i + 1)
            continue;
        std::string name(text.substr(i + 1, nameEnd - i - 1));
        std::string_view value;
        i = nameEnd - 1;
        if (nameEnd < text.size() && text[nameEnd] == '=') {
            const size_t end = findEnd(nameEnd + 1, [&](char letter) { return !isBlank(letter); });
            value = text.substr(nameEnd + 1, end - nameEnd - 1);
            if (value.starts_with('"'))
                value.remove_prefix(1);
            if (value.ends_with('"'))
                value.remove_suffix(1);
            i = end - 1;
        }
        if (!arguments.Add(name, std::string(value)))
            throw Engine::ArgumentError("An item with the same key has already been added. Key: " + name, "args");
    }
    return arguments;
}

}
