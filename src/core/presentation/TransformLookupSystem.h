#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"

#include <vector>

namespace Morvane::Core {

class ICountedItemUI;
class TransformLookupContextRegistrator;

/// Finds places that other scenes offer: where coins fly to, what a tutorial points at.
class TransformLookupSystem final : public BaseBehaviour {
public:
    void Register(TransformLookupContextRegistrator& context);
    void Unregister(TransformLookupContextRegistrator& context);

    /// Of the scene that has been there longest; empty when none offers it.
    Engine::Ref<Engine::Transform> FindTransform(const Engine::AssetRef<TransformLookupId>& id) const;
    Engine::Ref<ICountedItemUI> GetItemUI(const Engine::AssetRef<TransformLookupId>& id) const;

private:
    std::vector<Engine::Ref<TransformLookupContextRegistrator>> _contexts;
};

}
