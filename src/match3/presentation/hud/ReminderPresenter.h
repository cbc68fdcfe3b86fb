#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Routine.h"

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Match3 {

/// A notice that shows itself for some seconds.
class ReminderPresenter final : public Core::BaseBehaviour, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ReminderPresenter>& type);

    /// From the beginning, also while it is shown.
    void Show();

private:
    void Init() override;
    Engine::Routine Present();

    float _duration = 3;
    Engine::Ref<Core::SimpleAnimation> _simpleAnimator; ///< none: it comes and goes at once
    Engine::Ref<Engine::SceneObject> _activeContent;

    Engine::RoutineHandle _presenting;
};

}
