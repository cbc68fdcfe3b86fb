#pragma once

#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Match3 {

/// Empties the image beside it as a goal comes nearer.
class CountedRequirementInstanceImageFiller final : public RequirementInstancePresenter {
private:
    void UpdateModel() override;
};

}
