#include "engine/TypeName.h"

#include <cctype>
#include <cstdlib>
#include <cxxabi.h>

namespace Morvane::Engine {

std::string GetTypeName(const std::type_info& type)
{
    int status = 0;
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    std::string full = status == 0 ? readable : type.name();
    std::free(readable);
    constexpr std::string_view Anonymous = "(anonymous namespace)::";
    for (size_t place; (place = full.find(Anonymous)) != std::string::npos;)
        full.erase(place, Anonymous.size());
    return ShortenTypeName(full);
}

std::string ShortenTypeName(std::string_view full)
{
    std::string name;
    size_t wordStart = 0;
    for (size_t i = 0; i < full.size(); ++i) {
        if (full.compare(i, 2, "::") == 0) {
            name.resize(wordStart);
            ++i;
            continue;
        }
        name += full[i];
        if (!std::isalnum(static_cast<unsigned char>(full[i])) && full[i] != '_')
            wordStart = name.size();
    }
    return name;
}

}
