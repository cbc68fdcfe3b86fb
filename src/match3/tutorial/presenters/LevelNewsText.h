#pragma once

#include "core/presentation/localisation/LocalizatorBase.h"

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;

/// Writes into the label beside it what the texts say about the level: `tutorial.` and the name of its file.
class LevelNewsText final : public Core::LocalizatorBase {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnLocalizationChanged() override;

    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
};

}
