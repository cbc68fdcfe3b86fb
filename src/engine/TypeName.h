#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

namespace Morvane::Engine {

/// The simple name of a class, without its namespaces: "DoorPresenter", "List<CountedItem>".
std::string GetTypeName(const std::type_info& type);
/// The same for a name with all its namespaces.
std::string ShortenTypeName(std::string_view full);

template <class T>
std::string GetTypeName()
{
    return GetTypeName(typeid(T));
}

}
