#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/graphics/RenderValues.h"
#include "game/pet/PetId.h"
#include "game/pet/PetModifier.h"

#include <map>
#include <string>
#include <vector>

namespace Morvane::Game {

class PetBody;

/// Knows what each pet looks like at home, or did when the player left it there, so that it looks the same everywhere.
/// Nobody saves it: the game begins at home.
class PetLikenesses final : public Core::BaseBehaviour {
public:
    /// The pet at home looks like this now.
    void Remember(const PetBody& pet, const std::vector<Engine::AssetRef<PetModifier>>& modifiers);
    /// Makes another body look like that pet. Nothing changes for one that was not at home yet.
    void PutOn(PetBody& body) const;

private:
    struct Likeness {
        std::vector<Engine::AssetRef<PetModifier>> Modifiers;
        std::map<std::string, Engine::RenderValues> Parts; ///< as care, time and modifiers have made them
    };

    std::map<std::string, Likeness> _likenesses; ///< by the pet's GUID
};

}
