#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Event.h"
#include "engine/Routine.h"

#include <vector>

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Match3 {

/// Shows and hides the tint beside it. When one step of the tutorial hides it and the next one shows it in the same
/// frame, it stays.
class TutorialTintController final : public Core::BaseBehaviour, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<TutorialTintController>& type);

    void Show();
    void Hide();

    /// Each request is answered, at once when there is nothing to do; one that is overtaken by its opposite is not.
    Engine::Event<> OnShown;
    Engine::Event<> OnHidden;

private:
    enum class State { PrepareShow = 0, Showing = 1, Shown = 2, PrepareHide = 3, Hiding = 4, Hidden = 5 };

    void Init() override { SetComponentsEnabled(false); }
    void OnWake() override;
    void OnDisabled() override;

    void Run(Engine::Routine routine);
    void SettleIn(State state);
    Engine::Routine PlayShow();
    Engine::Routine PlayHide();
    void SetComponentsEnabled(bool isEnabled) const;

    std::vector<Engine::Ref<Engine::Component>> _componentsToEnable; ///< while the tint can be seen

    Engine::Ref<Core::SimpleAnimation> _simpleAnimation;
    State _controllerState = State::Hidden;
    Engine::RoutineHandle _change;
};

}
