#pragma once

#include "match3/presentation/BoardPartPresenter.h"

namespace Morvane::Match3 {

/// The view of an exit.
class ChipFallingTargetPresenter final : public BoardPartPresenter {
private:
    void OnStart() override;
};

}
