#pragma once

#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Match3 {

/// Shows on the slider beside it how much of a goal has been counted.
class CountedRequirementInstanceSliderPresenter final : public RequirementInstancePresenter {
private:
    void UpdateModel() override;
};

}
