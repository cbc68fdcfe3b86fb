/*
 * Keeps one table, shared by the whole program, from a model's type to the call that hands such
 * models to a component. IPresenter fills it and PresenterHub reads it.
 */
#include "core/presentation/presenters/IPresenter.h"

#include <typeindex>
#include <unordered_map>

namespace Morvane::Core::Detail {

namespace {

    std::unordered_map<std::type_index, PresentCall>& GetPresentCalls()
    {
        // Created on first use, because IPresenter adds its calls during static initialization,
        // when a global map might not exist yet.
        static std::unordered_map<std::type_index, PresentCall> calls;
        return calls;
    }

}

bool AddPresentCall(const std::type_info& modelType, PresentCall call)
{
    // The first call for a type stays; a repeated one changes nothing and gives false.
    return GetPresentCalls().emplace(modelType, call).second;
}

PresentCall FindPresentCall(const std::type_info& modelType)
{
    const auto found = GetPresentCalls().find(modelType);
    return found == GetPresentCalls().end() ? nullptr : found->second;
}

}
