/*
 * Plays an animation when the cell is hit by a kind of impact that the configured one accepts. It
 * listens while it is enabled, and other impacts pass without effect.
 */
#include "match3/presentation/CellExplosionHighlightPresenter.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CellExplosionHighlightPresenter);

void CellExplosionHighlightPresenter::Describe(Engine::TypeBuilder<CellExplosionHighlightPresenter>& type)
{
    type.Field("_cell", &CellExplosionHighlightPresenter::_cell)
        .Field("_impactType", &CellExplosionHighlightPresenter::_impactType)
        .Field("_animation", &CellExplosionHighlightPresenter::_animation);
}

void CellExplosionHighlightPresenter::OnEnabled()
{
    _cell->Impacts.Impacted.Add(WhileEnabled(this), &CellExplosionHighlightPresenter::OnImpacted);
}

// Breaks off a highlight that is still playing, since no later impact will reach this component to
// start it afresh.
void CellExplosionHighlightPresenter::OnDisabled() { _animation->Stop(); }

void CellExplosionHighlightPresenter::OnImpacted(CellComponent&, Engine::Ref<ChipComponent>, const ImpactTypeRef& type)
{
    // The configured type decides what it accepts, so this isn't a plain comparison of two types.
    if (_impactType->Accepts(*type))
        _animation->Play(Core::SimpleAnimationType::Show);
}

}
