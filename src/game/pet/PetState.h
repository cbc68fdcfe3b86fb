#pragma once

#include "core/app/general/Token.h"
#include "core/state/ISynchronizable.h"
#include "engine/Asset.h"
#include "engine/Object.h"
#include "game/pet/PetModifier.h"

#include <optional>
#include <string>
#include <vector>

namespace Morvane::Game {

/// What a pet has, from one session to the next.
class PetState final : public Engine::Object, public Core::ISynchronizable {
public:
    PetState(std::string petId, Engine::AssetRef<PetModifiersContainer> knownModifiers);

    const std::string& GetPetId() const { return _petId; }

    /// In the order in which they were added.
    const std::vector<Engine::AssetRef<PetModifier>>& GetModifiers() const { return _modifiers; }
    /// Gives false when the pet has it already: each is there once.
    bool Add(const Engine::AssetRef<PetModifier>& modifier);
    void Remove(const Engine::AssetRef<PetModifier>& modifier);

    /// What changes from now on is not saved, and taken back when the token goes, unless `KeepChanges` comes before.
    Core::Token TryChanges();
    void KeepChanges() { _beforeChanges.reset(); }

private:
    void Sync(Core::State& state) override;

    std::string _petId; ///< its GUID
    Engine::AssetRef<PetModifiersContainer> _knownModifiers;
    std::vector<Engine::AssetRef<PetModifier>> _modifiers;
    std::optional<std::vector<Engine::AssetRef<PetModifier>>> _beforeChanges; ///< while they are tried
};

}
