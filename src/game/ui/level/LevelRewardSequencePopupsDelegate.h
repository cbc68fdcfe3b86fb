/*
 * Connects the reward sequence of a won level to the popup system: Init subscribes ShowCompletion
 * to the sequence, using the references that InjectDependencies resolves.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/levels/completion/reward/LevelRewardSequence.h"

namespace Morvane::Game {

/// Opens the popup that ends a won level.
class LevelRewardSequencePopupsDelegate final : public Core::BaseBehaviour,
                                                public Core::IInjectable,
                                                public Core::IInitable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    // Completion is nested in LevelRewardSequence and so cannot be forward-declared; its header
    // has to be included in full.
    void ShowCompletion(const Match3::LevelRewardSequence::Completion& completion);

    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Match3::LevelRewardSequence> _levelRewardSequence;
};

}
