/*
 * Holds the registered contexts in the order of their arrival and asks one after another until one
 * has an answer.
 */
#include "core/presentation/TransformLookupSystem.h"

#include "core/presentation/TransformLookupContextRegistrator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(TransformLookupSystem);

void TransformLookupSystem::Register(TransformLookupContextRegistrator& context) { _contexts.emplace_back(context); }

void TransformLookupSystem::Unregister(TransformLookupContextRegistrator& context)
{
    // Erasing keeps the order of the rest. A context that isn't in the list is ignored.
    if (const auto found = std::ranges::find(_contexts, Engine::Ref(context)); found != _contexts.end())
        _contexts.erase(found);
}

Engine::Ref<Engine::Transform> TransformLookupSystem::FindTransform(const Engine::AssetRef<TransformLookupId>& id) const
{
    // If A came before B and both offer the id, A answers. B does so once A has left or its
    // transform is gone.
    for (const auto& context : _contexts)
        if (auto found = context->FindTransform(id))
            return found;
    return {};
}

Engine::Ref<ICountedItemUI> TransformLookupSystem::GetItemUI(const Engine::AssetRef<TransformLookupId>& id) const
{
    for (const auto& context : _contexts)
        if (auto found = context->FindCountedItemUI(id))
            return found;
    return {};
}

}
