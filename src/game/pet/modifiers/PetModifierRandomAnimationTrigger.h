#pragma once

#include "core/app/controls/GameControl.h"
#include "game/pet/PetModifier.h"

#include <string>
#include <vector>

namespace Morvane::Game {

/// A habit of the pet: now and then, while a game control is unlocked, it does one of some things.
class PetModifierRandomAnimationTrigger final : public PetModifier {
public:
    struct TriggerData {
        static void Describe(Engine::TypeBuilder<TriggerData>& type);

        std::string TriggerName;
        int Weight = 1;
        int RandomTriggerIntervalMin = 0; ///< whole seconds before it
        int RandomTriggerIntervalMax = 0; ///< left out, unless it is the minimum
    };

    static void Describe(Engine::TypeBuilder<PetModifierRandomAnimationTrigger>& type);

    std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) override;

    const Core::GameControlRef& GetActiveControl() const { return _activeControl; }
    bool HasTriggers() const { return !_triggers.empty(); }
    /// One of them, as often as its weight says; the heaviest gets one chance more.
    const TriggerData& Choose() const;

private:
    void OnLoaded() override;

    Core::GameControlRef _activeControl;
    std::vector<TriggerData> _triggers; ///< the heaviest last
};

}
