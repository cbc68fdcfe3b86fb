#pragma once

#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariable.h"
#include "engine/fsm/FsmStep.h"
#include "game/needs/PetModifierTimedNeedInstance.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class DynamicUiRewardsPresenter;
class PetManager;

/// A step in the activity of a need: it knows the need that the player has chosen, on the pet at home.
class TimedNeedStep : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<TimedNeedStep>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

    /// Nothing when the pet does not have it.
    Engine::Ref<PetModifierTimedNeedInstance> FindNeed() const;

private:
    Engine::AssetRef<DataVariablePetModifierTimedNeed> _selectedTimedNeedDataVariable;

    Engine::Ref<Core::DataVariable<DataVariablePetModifierTimedNeed::Value>> _chosenNeed;
    Engine::Ref<PetManager> _petManager;
};

/// The need begins anew.
class ActivityActionResetTimedNeedTimer final : public TimedNeedStep {
private:
    void OnEnter() override;
};

/// Pays the player: all for a full need, else a part.
class ActivityActionPresentCurrentTimedNeedReward final : public TimedNeedStep {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<DynamicUiRewardsPresenter> _dynamicUiRewardsPresenter;
};

}
