#pragma once

#include <typeinfo>
#include <vector>

namespace Morvane::Core {

/// A class and its chain of bases, nearest first. The base that a class names first counts as its chain, the others as
/// interfaces.
std::vector<const std::type_info*> EnumerateBases(const std::type_info& type);
/// The same, then the interfaces of all of them; each once.
std::vector<const std::type_info*> EnumerateTypeHierarchy(const std::type_info& type);

}
