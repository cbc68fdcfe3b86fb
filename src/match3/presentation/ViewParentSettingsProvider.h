#pragma once

#include "core/app/BaseBehaviour.h"

#include <vector>

namespace Morvane::Match3 {

/// Says which parts of a chip's view are drawn in the view of the chip around it, and where parts of inner views go.
class ViewParentSettingsProvider final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ViewParentSettingsProvider>& type);

    const std::vector<Engine::Ref<Engine::Transform>>& GetViewSources() const { return _viewSources; }
    const Engine::Ref<Engine::Transform>& GetViewTarget() const { return _viewTarget; }

private:
    std::vector<Engine::Ref<Engine::Transform>> _viewSources;
    Engine::Ref<Engine::Transform> _viewTarget;
};

}
