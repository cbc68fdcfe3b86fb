#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/specials/ICombinationSystem.h"

namespace Morvane::Match3 {

/// Knows which special chips do something together. No pair is known yet.
class CombinationSystem final : public Core::BaseBehaviour, public ICombinationSystem {
public:
    bool CanCombine(Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>) const override { return false; }
    void PerformCombination(CellComponent&, CellComponent&, Engine::Handler<>, Engine::Handler<>) override { }
};

}
