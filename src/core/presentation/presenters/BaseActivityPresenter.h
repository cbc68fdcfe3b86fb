#pragma once

#include "core/presentation/presenters/BasePresenter.h"
#include "engine/SceneObject.h"

namespace Morvane::Core {

/// Shows its object for some models and hides it for others.
template <class TSourceModel>
class BaseActivityPresenter : public BasePresenter<TSourceModel> {
protected:
    virtual bool CanActivate() const = 0;
    void UpdateModel() override { this->GetObject().SetActive(CanActivate()); }
};

}
