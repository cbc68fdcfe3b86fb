/*
 * Carries the syncing of the layout and the two level-building calls from a root to the parts
 * under it. All three go through GetParts, which gathers the parts once and keeps the list, so
 * parts added later are not reached.
 */
#include "match3/levels/SynchronizableRoot.h"

#include "core/state/State.h"
#include "engine/OrderedMap.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(SynchronizableRoot);

int SynchronizableRoot::GetOrderId()
{
    // Counts up from the unset value, so with a 32-bit int the first id handed out is -2147483647.
    static int highestTaken = UnsetOrderId;
    if (_orderId == UnsetOrderId)
        _orderId = ++highestTaken;
    return _orderId;
}

void SynchronizableRoot::Sync(Core::State& state)
{
    state.Sync("OrderId", _orderId, UnsetOrderId);
    Engine::OrderedMap<std::string, Core::ISynchronizable*> children;
    int number = 0;
    // The running number keeps keys apart when names repeat. It follows the sorted order, so
    // reordering the parts changes their keys.
    for (const auto& part : GetParts())
        children[part->GetUniqueName() + "_" + std::to_string(number++)] = &*part;
    state.Sync("children", children);
}

void SynchronizableRoot::OnBuildingLevelSynchronized()
{
    for (const auto& part : std::vector(GetParts()))
        if (part)
            part->OnBuildingLevelSynchronized();
}

void SynchronizableRoot::OnLevelBuilt()
{
    for (const auto& part : std::vector(GetParts()))
        if (part)
            part->OnLevelBuilt();
}

const std::vector<SynchronizableRoot::Part>& SynchronizableRoot::GetParts()
{
    if (_parts)
        return *_parts;
    _parts.emplace();
    std::vector<const Engine::SceneObject*> objects { &GetObject() };
    // Indexed, because the vector grows during the walk.
    for (size_t i = 0; i < objects.size(); ++i) {
        for (const auto& part : objects[i]->GetAll<ILevelComponentSynchronizable>())
            if (part.GetIdentity() != GetIdentity())
                _parts->push_back(part);
        // A child with a root of its own is left out together with everything below it.
        for (const auto& child : objects[i]->GetChildren())
            if (!child->Get<SynchronizableRoot>())
                objects.push_back(child.get());
    }
    // Stable, so parts of equal order stay in breadth-first sequence.
    std::ranges::stable_sort(*_parts, {}, [](const Part& part) { return part->GetOrder(); });
    return *_parts;
}

}
