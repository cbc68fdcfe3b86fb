#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "engine/Asset.h"
#include "engine/Ref.h"

#include <vector>

namespace Morvane::Engine {
class Picture;
}

namespace Morvane::Match3 {
class ICurrentLevelInfoProvider;
class LevelDifficulty;
}

namespace Morvane::Game {

using LevelDifficulties = std::vector<Engine::AssetRef<Match3::LevelDifficulty>>;

/// Looks at the difficulty of the level that is being played, or that comes next, whenever it is enabled.
class BaseLevelDifficultyPresenter : public Core::BaseBehaviour, public Core::IInjectable {
protected:
    virtual void Show(const Engine::AssetRef<Match3::LevelDifficulty>& difficulty) = 0;

    static bool Contains(
        const LevelDifficulties& difficulties, const Engine::AssetRef<Match3::LevelDifficulty>& difficulty);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<Match3::ICurrentLevelInfoProvider> _levelInfoProvider;
};

/// Shows an object in levels of some difficulties only.
class ActivitySetterByLevelDifficulty final : public BaseLevelDifficultyPresenter {
public:
    static void Describe(Engine::TypeBuilder<ActivitySetterByLevelDifficulty>& type);

private:
    void Show(const Engine::AssetRef<Match3::LevelDifficulty>& difficulty) override;

    Engine::Ref<Engine::SceneObject> _target;
    LevelDifficulties _targetDiffuculties;
};

/// For what is there in levels of some difficulties only, and only if other conditions hold too.
class ConditionByLevelDifficulty final : public BaseLevelDifficultyPresenter, public Core::IActivityCondition {
public:
    static void Describe(Engine::TypeBuilder<ConditionByLevelDifficulty>& type);

    bool ShouldBeActive() const override { return _shouldBeActive; }

private:
    void Show(const Engine::AssetRef<Match3::LevelDifficulty>& difficulty) override;

    LevelDifficulties _targetDiffuculties;
    bool _shouldBeActive = false;
};

/// Gives the image beside it another picture in levels of some difficulties.
class ImageModifierByLevelDifficulty final : public BaseLevelDifficultyPresenter {
public:
    struct ImageSettings {
        static void Describe(Engine::TypeBuilder<ImageSettings>& type);

        LevelDifficulties Difficulties;
        Engine::AssetRef<Engine::Picture> Picture;
    };

    static void Describe(Engine::TypeBuilder<ImageModifierByLevelDifficulty>& type);

private:
    void Show(const Engine::AssetRef<Match3::LevelDifficulty>& difficulty) override;

    std::vector<ImageSettings> _settings; ///< the first that fits
};

}
