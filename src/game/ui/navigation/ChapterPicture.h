#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "engine/graphics/Picture.h"
#include "game/progression/chapters/ProgressionIds.h"

namespace Morvane::Game {

class ProgressionManager;

/// Gives its object another picture in some chapters, where another pet lives.
class ChapterPicture final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChapterPicture>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Core::KeyValueList<Engine::AssetRef<ProgressionChapterId>, Engine::AssetRef<Engine::Picture>> _pictures;

    Engine::Ref<ProgressionManager> _progressionManager; ///< none before there is a story
};

}
