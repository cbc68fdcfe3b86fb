/*
 * Declares a waiting step whose button is set from outside, as a described field, while the item
 * container, the transform lookup and the hammer system come by injection.
 */
#pragma once

#include "core/state/items/TransformLookupId.h"
#include "match3/tutorial/BaseWaitingTutorialAction.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
class TransformLookupSystem;
}

namespace Morvane::Match3 {

class HammerSystem;

/// Waits until the player takes the hammer. Who has none gets one.
class WaitForHammerActivateAction final : public WaitingTutorialAction<WaitForHammerActivateAsset> {
public:
    static void Describe(Engine::TypeBuilder<WaitForHammerActivateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Targets GetInputTargets() const override;
    void OnEnterInternal() override;
    void OnExitInternal() override;

    // Taking the hammer up and putting it away both count, since the new state is ignored.
    void OnHammerChanged(bool) { OnActionCompleted(); }

    Engine::AssetRef<Core::TransformLookupId> _hammerTransformId; ///< where its button is

    Engine::Ref<Core::TransformLookupSystem> _places;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;
    // Used on entry without a check, so injection has to come first.
    Engine::Ref<HammerSystem> _hammerSystem;
};

}
