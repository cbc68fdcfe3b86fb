/*
 * Makes the pet play random animations while a game control is unlocked. The controller runs one
 * endless routine on the pet: wait for the control, choose a trigger, wait a random time, then
 * fire it. The modifier asset holds the triggers and draws among them by weight, relying on the
 * order that OnLoaded gives them.
 */
#include "game/pet/modifiers/PetModifierRandomAnimationTrigger.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/pet/PetController.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(PetModifierRandomAnimationTrigger);

namespace {

    class PetHabitController final : public PetModifierController {
    public:
        PetHabitController(Engine::AssetRef<PetModifierRandomAnimationTrigger> habit, PetController& pet)
            : PetModifierController(habit, pet)
            , _habit(std::move(habit))
        {
        }

    private:
        void InjectDependencies(Core::DependencyContainer& container) override
        {
            container.Resolve(_gameControlsSystem);
        }
        void OnApply() override { _life = GetPet().Start(Live()); }
        // The routine runs on the pet but uses this controller's fields, so it must be stopped
        // before they go.
        void Dispose() override { GetPet().Stop(_life); }

        Engine::Routine Live()
        {
            const auto animator = GetPet().GetAnimator();
            // Choose needs at least one trigger, so without any the routine ends at once.
            while (_habit->HasTriggers()) {
                co_await Engine::Until([this] { return IsActive(); });
                // The reference points into the asset's own list and is used again after the wait,
                // so that list must not change meanwhile.
                const auto& trigger = _habit->Choose();
                // Whole seconds are drawn: 5 and 8 give 5, 6 or 7.
                co_await Engine::Seconds(
                    float(Engine::Random::Range(trigger.RandomTriggerIntervalMin, trigger.RandomTriggerIntervalMax)));
                // The control may have been locked during the wait; then this trigger is dropped
                // and the loop starts over with a new choice.
                if (IsActive())
                    animator->SetTrigger(trigger.TriggerName);
            }
        }

        bool IsActive() const
        {
            return _gameControlsSystem->IsControlInState(
                _habit->GetActiveControl(), Core::GameControl::State::Unlocked);
        }

        Engine::AssetRef<PetModifierRandomAnimationTrigger> _habit;
        Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
        Engine::RoutineHandle _life;
    };

}

void PetModifierRandomAnimationTrigger::TriggerData::Describe(Engine::TypeBuilder<TriggerData>& type)
{
    type.Field("_triggerName", &TriggerData::TriggerName)
        .Field("_weight", &TriggerData::Weight)
        .Field("_randomTriggerIntervalMin", &TriggerData::RandomTriggerIntervalMin)
        .Field("_randomTriggerIntervalMax", &TriggerData::RandomTriggerIntervalMax);
}

void PetModifierRandomAnimationTrigger::Describe(Engine::TypeBuilder<PetModifierRandomAnimationTrigger>& type)
{
    type.Field("_activeControl", &PetModifierRandomAnimationTrigger::_activeControl)
        .Field("_triggers", &PetModifierRandomAnimationTrigger::_triggers);
}

std::shared_ptr<PetModifierController> PetModifierRandomAnimationTrigger::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject<PetHabitController>(Share(*this), pet);
}

// Sorts by rising weight, which puts the heaviest at the back, where Choose falls back to it.
// Equal weights keep their described order.
void PetModifierRandomAnimationTrigger::OnLoaded() { std::ranges::stable_sort(_triggers, {}, &TriggerData::Weight); }

const PetModifierRandomAnimationTrigger::TriggerData& PetModifierRandomAnimationTrigger::Choose() const
{
    int weights = 0;
    for (const auto& trigger : _triggers)
        weights += trigger.Weight;
    // The upper end is left out, so this draws from 0 up to and including the sum. With weights 1
    // and 3 it gives 0 to 4: 0 picks the first, 1 to 3 pick the second, and 4 runs past both and
    // falls to the last, again the second. A trigger of weight 0 is passed over unless it is the
    // last and nothing else matched.
    int drawn = Engine::Random::Range(0, weights + 1);
    const auto found =
        std::ranges::find_if(_triggers, [&drawn](const auto& trigger) { return (drawn -= trigger.Weight) < 0; });
    return found == _triggers.end() ? _triggers.back() : *found;
}

}
