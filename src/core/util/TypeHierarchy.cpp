/*
 * Lists a class and its bases by reading the run-time type information of the Itanium C++ ABI. The
 * chain of first-named bases is followed to its root, then the list is walked to add what else its
 * members derive from.
 */
#include "core/util/TypeHierarchy.h"

#include <algorithm>
#include <cxxabi.h>

namespace Morvane::Core {

namespace {

    std::vector<const std::type_info*> GetBases(const std::type_info& type)
    {
        std::vector<const std::type_info*> bases;
        if (const auto* single = dynamic_cast<const abi::__si_class_type_info*>(&type))
            bases.push_back(single->__base_type);
        else if (const auto* several = dynamic_cast<const abi::__vmi_class_type_info*>(&type))
            for (unsigned i = 0; i < several->__base_count; ++i)
                bases.push_back(several->__base_info[i].__base_type);
        return bases;
    }

    void AddOnce(std::vector<const std::type_info*>& types, const std::type_info& type)
    {
        if (std::ranges::none_of(types, [&](const auto* each) { return *each == type; }))
            types.push_back(&type);
    }

}

std::vector<const std::type_info*> EnumerateTypeHierarchy(const std::type_info& type, TypeOrder order)
{
    std::vector<const std::type_info*> types { &type };
    for (auto bases = GetBases(type); !bases.empty(); bases = GetBases(*bases.front()))
        types.push_back(bases.front());
    const auto baseCount = std::ptrdiff_t(types.size());
    // The list grows while it is walked, so that bases of interfaces are reached too; the index
    // stays valid when push_back moves the entries.
    for (size_t i = 0; i < types.size(); ++i)
        for (const auto* base : GetBases(*types[i]))
            AddOnce(types, *base);
    if (order == TypeOrder::InterfacesFirst)
        std::rotate(types.begin() + 1, types.begin() + baseCount, types.end());
    return types;
}

}
