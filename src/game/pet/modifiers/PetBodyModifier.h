#pragma once

#include "game/pet/PetModifier.h"

namespace Morvane::Game {

/// A modifier that does one thing to the pet's body when the pet is seen. What it has done stays when the pet loses it:
/// the games that care for the pet take it away.
class PetBodyModifier : public PetModifier {
public:
    std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) override;

    /// To the pet at home.
    virtual void Apply(PetController& pet) const;
};

}
