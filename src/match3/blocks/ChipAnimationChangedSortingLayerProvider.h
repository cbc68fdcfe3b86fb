#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/graphics/SortedPart.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// Lifts a chip to another layer while its animator is in certain states. They need both notifiers.
class ChipAnimationChangedSortingLayerProvider final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ChipAnimationChangedSortingLayerProvider>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;

    void OnStateEntered();
    void OnStateExited() { _sorting.clear(); }

    int _animatedSortingLayer = 0;
    std::vector<std::string> _animationStates;

    std::vector<Engine::SortingPush> _sorting;
};

}
