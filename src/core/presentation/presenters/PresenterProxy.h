#pragma once

#include "core/presentation/presenters/BasePresenter.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/SceneObject.h"

namespace Morvane::Core {

/// Hands the hub beside it something that it has found through its own model: the item of a reward, say.
template <class TSourceModel, class TTargetModel>
class PresenterProxy : public BasePresenter<TSourceModel> {
protected:
    /// May be empty.
    virtual Engine::Ref<TTargetModel> GetTargetModel() const = 0;

    void UpdateModel() override
    {
        if (const auto target = GetTargetModel())
            this->GetObject().template Get<PresenterHub>()->Initialize(dynamic_cast<Engine::Object&>(*target));
    }
};

}
