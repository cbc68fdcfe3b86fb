/*
 * Conditions that say whether something should be active, derived from another condition, a game
 * control or a group of controllers. They store no result: ShouldBeActive reads the source anew,
 * and an event tells listeners when to ask again.
 */
#pragma once

#include "core/app/controls/BaseGameControlWatcher.h"
#include "core/presentation/activity/IActivityCondition.h"

#include <vector>

namespace Morvane::Core {

class ActivityController;

/// The opposite of another condition.
class ActivityConditionNot final : public BaseBehaviour, public IActivityCondition, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<ActivityConditionNot>& type);

    bool ShouldBeActive() const override { return !_activityCondition->ShouldBeActive(); }

private:
    void Init() override;

    // Has to be set before Init, which subscribes to it.
    Engine::Ref<IActivityCondition> _activityCondition;
};

/// While a game control is unlocked.
class GameControlActivityCondition final : public BaseGameControlWatcher, public IActivityCondition {
public:
    bool ShouldBeActive() const override { return GetCurrentState() == GameControl::State::Unlocked; }

private:
    // Raised at every change of state, even between two states that both count as inactive, so
    // listeners must read the condition and not just flip theirs.
    void OnGameControlStateChanged(GameControl::State) override { ShouldBeActiveChanged.Raise(); }
};

/// While at least one of some controllers shows what it controls.
class ActivityControllersActivityCondition final : public BaseBehaviour, public IActivityCondition, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<ActivityControllersActivityCondition>& type);

    bool ShouldBeActive() const override;

private:
    void Init() override;

    std::vector<Engine::Ref<ActivityController>> _controllers;
};

}
