#pragma once

#include <string>
#include <typeinfo>

namespace Morvane::Engine {

/// The simple name of a class, without its namespaces: "DoorPresenter", "List<CountedItem>".
std::string GetTypeName(const std::type_info& type);

template <class T>
std::string GetTypeName()
{
    return GetTypeName(typeid(T));
}

}
