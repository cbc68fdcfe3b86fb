/*
 * Adds or removes one booster and raises the shared event only when the set reports a change, so a
 * repeated call stays silent.
 */
#include "match3/specials/boosters/EquippedChipBoosters.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(EquippedChipBoosters);

void EquippedChipBoosters::Equip(const BoosterRef& booster)
{
    if (_equippedBoosters.Add(booster))
        EquippedOrUnequipped.Raise(booster);
}

void EquippedChipBoosters::Unequip(const BoosterRef& booster)
{
    if (_equippedBoosters.Remove(booster))
        EquippedOrUnequipped.Raise(booster);
}

}
