/*
 * Ties one cell, one impact type and one animation together, so that impacts on the cell can start
 * the animation.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;

/// Lets a cell light up when something of one kind hits it.
class CellExplosionHighlightPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CellExplosionHighlightPresenter>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnImpacted(CellComponent& cell, Engine::Ref<ChipComponent> previousChip, const ImpactTypeRef& type);

    // This and the two fields below come from Describe and are used without a check, so they must
    // be set.
    Engine::Ref<CellComponent> _cell;
    ImpactTypeRef _impactType;
    Engine::Ref<Core::SimpleAnimation> _animation;
};

}
