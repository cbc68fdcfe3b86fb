#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/async/BaseAsyncProcess.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/app/scenes/SceneLoad.h"
#include "core/state/ISynchronizable.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class LoadingSystem;
class SaveGroup;
}

namespace Morvane::Match3 {

class Level;
class LevelPack;

/// Remembers which level is the player's next one, and opens it.
class LevelSystem final : public Core::BaseBehaviour,
                          public Core::IInjectable,
                          public Core::IInitable,
                          public Core::ISynchronizable,
                          public ICurrentLevelInfoProvider {
public:
    static void Describe(Engine::TypeBuilder<LevelSystem>& type);

    /// "Forest_4": pack and place in it.
    std::string GetLevelId() const override;
    std::vector<int> GetRandomSeeds() const override;
    Engine::AssetRef<Core::CountedItem> GetTipBooster() const override;
    /// None while the game has no levels.
    Engine::AssetRef<Level> GetLevel() const;

    /// False on the last level of a pack: the pack's end is never offered at home.
    bool IsNextLevelAvailable() const;
    /// After a win. The last level of a pack leads back to its first.
    void SelectNextLevel();
    /// None while another scene is being loaded.
    Core::AsyncProcess LoadLevelScene(Core::LoadingScreenType screen);
    /// The same, from the level's own scene.
    void Play() { LoadLevelScene(Core::LoadingScreenType::Match3FromLocation); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    /// That of the saved name; the first one for a name that no pack has.
    Engine::AssetRef<LevelPack> GetPack() const;
    int GetIndex() const;

    Core::SceneReferenceRef _match3SceneRef;
    std::vector<Engine::AssetRef<LevelPack>> _levelPacks;

    std::string _selectedLevelPackName;
    int _selectedLevelIndex = -1;

    Engine::Ref<Core::LoadingSystem> _loadingSystem;
    Engine::Ref<Core::SaveGroup> _saveGroup;
};

}
