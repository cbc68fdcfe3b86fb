#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Event.h"
#include "match3/levels/LevelReference.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {
class GameStatesAgent;
class GameStatesSystem;
class SaveGroup;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;
class LevelSuccessAgent;

/// Remembers every level that the player has ever won.
class LevelCompleteChecker final : public Core::BaseBehaviour,
                                   public Core::ISynchronizable,
                                   public Core::IInjectable,
                                   public Core::IInitable {
public:
    bool IsLevelCompleted(const LevelReference& level) const;
    /// A level was won for the first time.
    Engine::Event<const std::string& /*levelGuid*/> LevelCompleted;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    void OnMatch3Loaded(Core::GameStatesAgent& agent);
    void OnMatch3Unloaded(Core::GameStatesAgent& agent);
    void OnLevelSucceeded();
    bool IsCompleted(const std::string& guid) const;

    std::vector<std::string> _completed; ///< GUIDs

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::GameStatesSystem> _gameStatesSystem;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
    LevelReference _level; ///< the one in play; a win already makes the next one current
    std::shared_ptr<LevelSuccessAgent> _successAgent;
};

}
