#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/util/KeyValueList.h"
#include "engine/Asset.h"

namespace Morvane::Core {

class Instantiator;
class PresenterHub;

/// Shows each of certain assets through a view of its own, made below this object.
class PresenterFactory final : public BaseBehaviour,
                               public IPresenter<Engine::Asset>,
                               public IInjectable,
                               public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<PresenterFactory>& type);

    /// Models with the same view share it; one without a view leaves the place empty.
    void Initialize(Engine::Asset& model) override;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Dispose() override;

    KeyValueList<Engine::AssetRef<Engine::Asset>, Engine::Ref<PresenterHub>> _modelToPresenterMap;

    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<PresenterHub> _template;
    Engine::Ref<PresenterHub> _presenter;
};

}
