#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "game/progression/chapters/ProgressionIds.h"

namespace Morvane::Game {

class ProgressionManager;

/// Shows, of some objects, the one that belongs to the chapter where the player is: the first before there is a story.
class ChapterObjectSwitcher final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChapterObjectSwitcher>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Core::KeyValueList<Engine::AssetRef<ProgressionChapterId>, Engine::Ref<Engine::SceneObject>> _objects;

    Engine::Ref<ProgressionManager> _progressionManager;
};

}
