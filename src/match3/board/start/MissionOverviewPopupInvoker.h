/*
 * Joins a scene preload to a step of the level: Load fetches the popup ahead of time, and Prepare
 * later shows and hides that same scene.
 */
#pragma once

#include "core/app/scenes/ISceneLoadable.h"
#include "core/app/scenes/SceneReference.h"
#include "match3/board/start/Match3ModeStep.h"

namespace Morvane::Core {
class PopupSystem;
}

namespace Morvane::Match3 {

/// Shows for a while what the level wants.
class MissionOverviewPopupInvoker final : public Match3ModeStep, public Core::ISceneLoadable {
public:
    static void Describe(Engine::TypeBuilder<MissionOverviewPopupInvoker>& type);

    Core::AsyncProcess Load() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Engine::Routine Prepare() override;

    Core::SceneReferenceRef _popupSceneReference;
    // Seconds between the end of the popup's opening and the start of its closing.
    float _showingDuration = 0;

    Engine::Ref<Core::PopupSystem> _popupSystem;
};

}
