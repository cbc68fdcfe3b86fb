#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/text/KeyWordsReplacementSystem.h"

namespace Morvane::Core {
class LocalizationSystem;
}

namespace Morvane::Match3 {
class ICurrentLevelInfoProvider;
}

namespace Morvane::Game {

class UserSettings;

/// The player's name. Without one, what the pets call him.
class UserNameReplacementProvider final : public Core::KeyWordReplacementProvider,
                                          public Core::IInjectable,
                                          public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<UserNameReplacementProvider>& type);
    std::string GetTargetValue() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnNameChanged() { TargetValueChanged.Raise(); }

    std::string _defaultUserName; ///< the id of a text

    Engine::Ref<UserSettings> _userSettings;
    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
};

/// The number of the level that the player has reached, counted from 1.
class MainLevelIndexReplacementProvider final : public Core::KeyWordReplacementProvider, public Core::IInjectable {
public:
    std::string GetTargetValue() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Match3::ICurrentLevelInfoProvider> _levelInfoProvider;
};

}
