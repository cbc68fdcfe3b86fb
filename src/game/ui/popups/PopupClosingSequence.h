#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/TransformLookupId.h"

namespace Morvane::Core {
class Popup;
class TransformLookupSystem;
}

namespace Morvane::Game {

/// Flies its object out of a popup that closes, to the place where the player will find it again.
class PopupClosingSequence final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PopupClosingSequence>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnHiding();
    void OnArrived();

    Engine::AssetRef<Core::TransformLookupId> _finishTransformId;

    Engine::Ref<Core::Popup> _popup;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
};

}
