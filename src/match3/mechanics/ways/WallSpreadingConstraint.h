/*
 * Declares a rule for spreading that rests on the wall system alone.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/mechanics/ways/ISpreadingConstraint.h"

namespace Morvane::Match3 {

class WallSystem;

/// Nothing spreads through a wall.
class WallSpreadingConstraint final : public Core::BaseBehaviour,
                                      public ISpreadingConstraint,
                                      public Core::IInjectable {
public:
    // Just a wall registered for exactly this pair of cells forbids it; walls on the way to a more
    // distant target aren't looked for.
    bool IsSpreadingPossible(const Spreader& spreader, const CellComponent& target) const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<WallSystem> _wallSystem; ///< none in a game without them
};

}
