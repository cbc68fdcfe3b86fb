#pragma once

#include "core/presentation/presenters/BasePresenter.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/SceneObject.h"

namespace Morvane::Core {

/// Hands one certain model on to the hub beside it, and no other; any model when none is named.
template <class TSourceModel>
class PresenterFilter : public BasePresenter<TSourceModel> {
protected:
    virtual Engine::Ref<TSourceModel> GetFilteredModel() const = 0;

    void UpdateModel() override
    {
        const auto filtered = GetFilteredModel();
        const auto& source = this->GetSourceModel();
        if (!filtered || filtered == source)
            this->GetObject().template Get<PresenterHub>()->Initialize(dynamic_cast<Engine::Object&>(*source));
    }
};

}
