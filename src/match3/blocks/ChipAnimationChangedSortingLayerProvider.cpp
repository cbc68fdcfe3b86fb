/*
 * Puts the chip on the set sorting layer when its animator enters a listed state, and takes that
 * back when it exits one or this behaviour is disabled. The pushes kept in _sorting are what holds
 * the chip there.
 */
#include "match3/blocks/ChipAnimationChangedSortingLayerProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/presentation/ChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipAnimationChangedSortingLayerProvider);

void ChipAnimationChangedSortingLayerProvider::Describe(
    Engine::TypeBuilder<ChipAnimationChangedSortingLayerProvider>& type)
{
    type.Field("_animatedSortingLayer", &ChipAnimationChangedSortingLayerProvider::_animatedSortingLayer)
        .Field("_animationStates", &ChipAnimationChangedSortingLayerProvider::_animationStates);
}

void ChipAnimationChangedSortingLayerProvider::OnEnabled()
{
    const auto presenter = GetObject().Get<ChipPresenter>();
    for (const auto& state : _animationStates) {
        presenter->AddAnimationStateEnterHandler(
            state, { WhileEnabled(this), &ChipAnimationChangedSortingLayerProvider::OnStateEntered });
        presenter->AddAnimationStateExitHandler(
            state, { WhileEnabled(this), &ChipAnimationChangedSortingLayerProvider::OnStateExited });
    }
}

// The handlers last only while this is enabled, so an exit after that would not be heard; the
// pushes are dropped here instead.
void ChipAnimationChangedSortingLayerProvider::OnDisabled() { _sorting.clear(); }

void ChipAnimationChangedSortingLayerProvider::OnStateEntered()
{
    // Assignment alone would make the new pushes while the old ones were still held.
    _sorting.clear();
    _sorting = GetObject().Get<ChipPresenter>()->PushSorting(_animatedSortingLayer, 0);
}

}
