/*
 * Ties an activity condition to the ads manager. The placement name is preset through Describe,
 * the manager comes by injection, and a query brings the two together.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"

#include <string>

namespace Morvane::Game {

class AdsManager;

/// While a place of the game has a video that brings a reward.
class IsRewardVideoAvailableCondition final : public Core::BaseBehaviour,
                                              public Core::IActivityCondition,
                                              public Core::IInjectable,
                                              public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<IsRewardVideoAvailableCondition>& type);

    bool ShouldBeActive() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    // Handed to the manager unchanged with each query.
    std::string _rewardedPlacementName;

    // Filled by InjectDependencies; Init and ShouldBeActive use it without a test.
    Engine::Ref<AdsManager> _adsManager;
};

}
