#pragma once

#include "core/presentation/localisation/LocalizatorBase.h"

namespace Morvane::Game {

class ProgressionManager;

/// Names the chapter that the player lives in on the label beside it.
class ChapterNamePresenter final : public Core::LocalizatorBase {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override { OnLocalizationChanged(); }
    void OnLocalizationChanged() override;

    Engine::Ref<ProgressionManager> _progressionManager;
};

}
