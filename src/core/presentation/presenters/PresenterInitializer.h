#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/Asset.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

/// Gives the hub beside it a model from the content, before it wakes and each time it is enabled again. Derived classes
/// name the kind of asset.
template <class TModel>
class PresenterInitializer : public BaseBehaviour, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<PresenterInitializer>& type)
    {
        type.Field("_model", &PresenterInitializer::_model);
    }

private:
    void Init() override
    {
        Present();
        _hasStarted = true;
    }
    void OnEnabled() override
    {
        if (_hasStarted)
            Present();
    }
    void Present() const { GetObject().template Get<PresenterHub>()->Initialize(*_model); }

    Engine::AssetRef<TModel> _model;
    bool _hasStarted = false;
};

}
