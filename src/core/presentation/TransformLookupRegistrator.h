#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"

namespace Morvane::Core {

class TransformLookupContextRegistrator;

/// Offers a place of its scene to others under a name.
class TransformLookupRegistrator final : public BaseBehaviour,
                                         public IInjectable,
                                         public IInitable,
                                         public IDisposable {
public:
    enum class RegistrationType {
        Init = 0, ///< as long as the scene is loaded
        Enable = 1 ///< while this component is enabled
    };

    static void Describe(Engine::TypeBuilder<TransformLookupRegistrator>& type);

    const Engine::AssetRef<TransformLookupId>& GetId() const { return _id; }
    Engine::Ref<Engine::Transform> GetTargetTransform() const;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Unregister();

    Engine::AssetRef<TransformLookupId> _id;
    Engine::Ref<Engine::Transform> _target; ///< its own place without one
    RegistrationType _registrationType = RegistrationType::Init;

    Engine::Ref<TransformLookupContextRegistrator> _transformLookupContext;
};

}
