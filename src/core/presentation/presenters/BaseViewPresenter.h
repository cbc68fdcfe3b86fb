#pragma once

#include "core/presentation/presenters/BasePresenter.h"

namespace Morvane::Core {

/// Follows its model only while it is enabled, and shows it anew when it comes back.
template <class TSourceModel>
class BaseViewPresenter : public BasePresenter<TSourceModel> {
protected:
    bool CanAttachModel() const override
    {
        return BasePresenter<TSourceModel>::CanAttachModel() && this->IsActiveAndEnabled();
    }
    void OnEnabled() override { this->AttachModel(); }
    void OnDisabled() override { this->DetachModel(); }
};

}
