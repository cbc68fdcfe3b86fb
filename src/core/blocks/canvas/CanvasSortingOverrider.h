#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

class CanvasSorter;

/// Gives a canvas another place among all as long as it is enabled.
class CanvasSortingOverrider final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CanvasSortingOverrider>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::Ref<CanvasSorter> _canvasSorter;
    int _sortingLayer = 0;
    int _sortingOrder = 0;

    bool _previousIsOverriding = false;
    int _previousLayer = 0;
    int _previousOrder = 0;
};

}
