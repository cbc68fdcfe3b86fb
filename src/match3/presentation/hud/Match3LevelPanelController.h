/*
 * Ties the visibility of one object to the level's failure: injection brings the system, Init
 * subscribes to it, and the handler hides the object.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class LevelFailureSystem;

/// Its object is there until the level is lost.
class Match3LevelPanelController final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnLevelFailed();

    Engine::Ref<LevelFailureSystem> _failureSystem;
};

}
