#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/items/ProductPack.h"

#include <vector>

namespace Morvane::Core {
class ProductPackInstance;
class ProductPackInstanceContainer;
}

namespace Morvane::Match3 {

/// What a player without moves is offered: one pack after another, the last one again and again.
class LevelFailureOffersCollection final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<LevelFailureOffersCollection>& type);

    /// None when there are no packs.
    Engine::Ref<Core::ProductPackInstance> GetOffer(
        Core::ProductPackInstanceContainer& container, int attemptCount) const;

private:
    std::vector<Engine::AssetRef<Core::ProductPack>> _offers;
};

}
