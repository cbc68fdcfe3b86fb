#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/SceneObject.h"
#include "engine/fsm/FsmStep.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

/// What the pet says in passing. The next touch ends it, and does all that it does else.
class PassingRemarkAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PassingRemarkAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;
    void OnExit() override;

    void OnPressed();

    Engine::Ref<Engine::SceneObject> _hintTemplate; ///< with a tutorial presenter on its root

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Engine::RectTransform> _spawnLocation;
    Engine::Ref<Engine::SceneObject> _hint;
};

}
