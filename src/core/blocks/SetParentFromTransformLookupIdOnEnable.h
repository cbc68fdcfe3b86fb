#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"

namespace Morvane::Core {

class TransformLookupSystem;

/// Moves its object below a named place each time it is enabled, as it would lie there.
class SetParentFromTransformLookupIdOnEnable final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SetParentFromTransformLookupIdOnEnable>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::AssetRef<TransformLookupId> _transformLookupId;

    Engine::Ref<TransformLookupSystem> _transformLookupSystem;
};

}
