#pragma once

#include "engine/content/WiredEvent.h"
#include "match3/presentation/hud/flights/GoalFlightPresenter.h"

namespace Morvane::Match3 {

/// The chip's own picture flies to its goal.
class ConsumptionRequirementDetachViewPresenter final : public GoalFlightPresenter {
public:
    static void Describe(Engine::TypeBuilder<ConsumptionRequirementDetachViewPresenter>& type);

private:
    Engine::Ref<IChipPresenter> Prepare(ChipComponent& chip) override;
    void OnTakenOff() override;

    Engine::WiredEvent<> _takenOff; ///< for what accompanies the flight
    Engine::Ref<IChipPresenter> _view;
};

}
