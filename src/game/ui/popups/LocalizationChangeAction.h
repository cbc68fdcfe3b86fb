#pragma once

#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/localisation/LocalizatorBase.h"

namespace Morvane::Core {
class ISimpleAnimationPlayer;
}

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

class LocalizationSelectionPopup;

/// One language in the popup that offers them all. The button beside it chooses it.
class LocalizationChangeAction final : public Core::LocalizatorBase {
public:
    static void Describe(Engine::TypeBuilder<LocalizationChangeAction>& type);

    void Initialize(const Core::LocalizationSystem::LocalizationInfo& language);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    void OnLocalizationChanged() override;

    void Choose();
    void ShowWhetherActive();

    Engine::Ref<Engine::TextLabel> _name;
    Engine::Ref<Engine::SceneObject> _activeLanguage;
    Engine::Ref<Engine::SceneObject> _notActiveLanguage;
    Engine::Ref<Core::ISimpleAnimationPlayer> _busyAnimation; ///< while its texts are on their way

    Engine::Ref<LocalizationSelectionPopup> _popup;
    const Core::LocalizationSystem::LocalizationInfo* _language = nullptr; ///< stands in the system's list
    bool _isBusy = false;
};

}
