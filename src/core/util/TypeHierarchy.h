#pragma once

#include <typeinfo>
#include <vector>

namespace Morvane::Core {

/// What follows the class itself.
enum class TypeOrder { BasesFirst, InterfacesFirst };

/// A class, its chain of bases, nearest first, and the interfaces of all of them; each once. The base that a class
/// names first counts as its chain, the others as interfaces.
std::vector<const std::type_info*> EnumerateTypeHierarchy(
    const std::type_info& type, TypeOrder order = TypeOrder::BasesFirst);

}
