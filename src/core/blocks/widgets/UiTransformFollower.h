#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/TransformLookupId.h"

namespace Morvane::Core {

class TransformLookupSystem;

/// Stays over a place in the world that another scene offers. Without such a place it stays where it is.
class UiTransformFollower final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<UiTransformFollower>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;
    void OnLateUpdate() override { Follow(); }
    void Follow();

    Engine::AssetRef<TransformLookupId> _followToId;

    Engine::Ref<TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Engine::Transform> _followTo;
};

}
