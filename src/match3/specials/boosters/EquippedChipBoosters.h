/*
 * Keeps the set of chosen boosters, which the equip methods change and the queries and iterators
 * read.
 */
#pragma once

#include "engine/Event.h"
#include "engine/OrderedSet.h"
#include "match3/specials/IEquippedBoosters.h"
#include "match3/specials/boosters/ChipBooster.h"

namespace Morvane::Match3 {

/// What the player takes into the next level. It is not saved.
class EquippedChipBoosters final : public Core::BaseScriptableObject, public IEquippedBoosters {
public:
    using BoosterRef = Engine::AssetRef<ChipBooster>;

    bool HasAny() const override { return !_equippedBoosters.IsEmpty(); }
    bool IsEquipped(const BoosterRef& booster) const { return _equippedBoosters.Contains(booster); }
    void Equip(const BoosterRef& booster);
    void Unequip(const BoosterRef& booster);
    /// Tells nobody.
    void UnequipAll() { _equippedBoosters.Clear(); }

    // Together with end this lets a range-based for walk the set; equipping inside such a loop
    // changes the set being walked.
    auto begin() const { return _equippedBoosters.begin(); }
    auto end() const { return _equippedBoosters.end(); }

    // Serves both directions and carries only the booster. The set has already changed by then, so
    // a listener can ask IsEquipped which of the two happened.
    Engine::Event<const BoosterRef&> EquippedOrUnequipped;

private:
    Engine::OrderedSet<BoosterRef> _equippedBoosters;
};

}
