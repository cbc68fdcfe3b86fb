#pragma once

#include "core/presentation/presenters/BaseViewPresenter.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Match3 {

/// Base of what shows how a goal or limitation stands: brought up to date after each of its changes.
class RequirementInstancePresenter : public Core::BaseViewPresenter<RequirementInstance> {
protected:
    void OnModelAttached() override;

private:
};

}
