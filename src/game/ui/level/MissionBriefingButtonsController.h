/*
 * Ties the briefing's play button, a registered field, to the loading sequence, which comes from
 * the container. The button must be set before OnEnabled and the sequence resolved before a tap.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {
class BaseLoadingSequenceM3;
}

namespace Morvane::Game {

class PlayButtonPresenter;

/// Starts the level that the briefing is about.
class MissionBriefingButtonsController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<MissionBriefingButtonsController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnPlayTap();

    Engine::Ref<PlayButtonPresenter> _playButton;

    Engine::Ref<Match3::BaseLoadingSequenceM3> _loadingSequenceM3;
};

}
