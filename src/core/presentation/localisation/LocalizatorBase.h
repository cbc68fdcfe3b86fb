#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {

class LocalizationSystem;

/// Base of what shows a text in the player's language: told to do so when it wakes and after each change.
class LocalizatorBase : public BaseBehaviour, public IInjectable {
protected:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;
    virtual void OnLocalizationChanged() = 0;

    LocalizationSystem& GetLocalizationSystem() const { return *_localizationSystem; }

private:
    Engine::Ref<LocalizationSystem> _localizationSystem;
};

}
