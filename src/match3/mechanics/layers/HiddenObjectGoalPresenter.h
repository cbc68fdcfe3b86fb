#pragma once

#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Core {
class Hold;
}
namespace Morvane::Engine {
class RectTransform;
}

namespace Morvane::Match3 {

class HiddenObject;

/// Lets what was found fly to the view of its goal. Does nothing for other goals.
class HiddenObjectGoalPresenter final : public RequirementInstancePresenter {
public:
    static void Describe(Engine::TypeBuilder<HiddenObjectGoalPresenter>& type);

private:
    void OnModelAttached() override;
    void UpdateModel() override { }

    void OnReleasing(HiddenObject& hiddenObject, Core::Hold& counting);

    Engine::Ref<Engine::RectTransform> _targetRect;
};

}
