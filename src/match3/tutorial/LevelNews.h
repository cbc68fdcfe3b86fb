#pragma once

#include "core/app/controls/GameControl.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "match3/tutorial/PetLine.h"

#include <string>

namespace Morvane::Core {
class GameControlsSystem;
class LocalizationSystem;
class SaveGroup;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;

/// What the pet says when it is switched on, about something new in the level: the text `tutorial.` with the name of
/// the level's file. It says so once for each level.
class LevelNews final : public PetLine, public Core::IInjectable, public Core::IInitable, public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<LevelNews>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnEnabled() override;

    Engine::Routine TellNews();
    /// Empty when there is nothing new.
    std::string FindText() const;

    Core::GameControlRef _activityControl; ///< locked while the player would not see the pet

    Engine::Ref<Core::GameControlsSystem> _controlsSystem;
    Engine::Ref<Core::LocalizationSystem> _localization;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
    std::string _toldLevel; ///< the last one
};

}
