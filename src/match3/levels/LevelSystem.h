#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/async/BaseAsyncProcess.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneLoad.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/ISynchronizable.h"
#include "core/util/CheatPanelCategory.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {
class CheatPanel;
class GameStatesAgent;
class GameStatesSystem;
class LoadingSystem;
class SaveGroup;
}

namespace Morvane::Engine {
class DebugPage;
}

namespace Morvane::Match3 {

class LevelSuccessAgent;

/// Remembers which level is the player's next one, loads it, opens its scene, and moves on after a win.
class LevelSystem final : public Core::BaseBehaviour,
                          public Core::IInjectable,
                          public Core::IInitable,
                          public Core::IDisposable,
                          public Core::ISynchronizable,
                          public ICurrentLevelInfoProvider {
public:
    static void Describe(Engine::TypeBuilder<LevelSystem>& type);

    Engine::Ref<const CurrentLevelInfo> GetCurrentLevelInfo() const override { return _currentLevelInfo.get(); }
    const LevelReference& GetCurrentLevelReference() const override { return _currentLevelReference; }

    /// Loads the player's next level in place of the one that is loaded.
    Core::AsyncProcess PreloadLevelAsset();
    /// Any level, also one that no pack has. Nothing while another one is loaded.
    Core::AsyncProcess LoadLevelAsset(const LevelReference& level);
    /// The player's next level is the first one of its pack once more.
    Core::AsyncProcess BeginAgain();
    void DisposeLevelAsset();

    /// Opens the loaded level. Completed at once without one; none while another scene is being loaded.
    Core::AsyncProcess LoadLevelScene(Core::LoadingScreenType screen = Core::LoadingScreenType::Match3);
    /// Loads the player's next level and opens it.
    Core::AsyncProcess LoadNextLevelScene();

    /// False while the last level of its pack is the next one.
    bool IsNextLevelAvailable() const;
    /// None for an unknown name or level.
    Engine::AssetRef<LevelPack> FindLevelPack(const std::string& packName) const;
    Engine::AssetRef<LevelPack> FindLevelPack(const LevelReference& level) const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void Sync(Core::State& state) override;

    /// The first one for a name that no pack has; none in a game without packs.
    Engine::AssetRef<LevelPack> GetSelectedPack() const;
    void CorrectSelection(const LevelPack& pack);
    void OnLevelAssetLoaded();

    void OnMatch3Loaded(Core::GameStatesAgent& agent);
    void OnMatch3Unloaded(Core::GameStatesAgent& agent);
    void OnLevelSucceeded();

    void DrawCheats(Engine::DebugPage& page);
    void DrawLevels(Engine::DebugPage& page, const LevelPack& pack);
    void OnCheatPanelActivityChanged(bool isShown);

    Core::SceneReferenceRef _match3SceneRef;
    std::vector<Engine::AssetRef<LevelPack>> _levelPacks;
    Engine::AssetRef<Core::CheatPanelCategory> _category;

    std::string _selectedLevelPackName;
    int _selectedLevelIndex = -1;

    Engine::Ref<Core::LoadingSystem> _loadingSystem;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::GameStatesSystem> _gameStatesSystem;
    Engine::Ref<Core::CheatPanel> _cheatPanel;

    LevelReference _currentLevelReference;
    std::shared_ptr<Core::AssetLoad<Level>> _levelLoad;
    std::shared_ptr<CurrentLevelInfo> _currentLevelInfo;
    std::shared_ptr<LevelSuccessAgent> _successAgent; ///< while a level's scene is there
    Engine::AssetRef<LevelPack> _packInCheats;
};

}
