#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/saves/SaveManager.h"

namespace Morvane::Core {

/// Tells the player what is wrong with his files: while the game can't be saved, and for a while when it was lost, or a
/// chapter's pack.
class SaveNotice final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SaveNotice>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnUpdate() override;

    Engine::Ref<Engine::SceneObject> _notWritten;
    Engine::Ref<Engine::SceneObject> _lost;
    Engine::Ref<Engine::SceneObject> _packLost;
    float _secondsForLost = 30;

    Engine::Ref<SaveManager> _saveManager;
};

}
