#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/state/ISynchronizable.h"
#include "match3/rules/generation/GenerationStage.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;

/// Decides which chip a cell gets. The level's layout lists the rules, each with its own numbers.
class ChipGenerationRuleBase : public Core::BaseBehaviour, public Core::ISynchronizable {
public:
    using ChipTemplate = Engine::Ref<ChipComponent>;

    /// The layout's chips are in their places.
    virtual void OnLevelBuilt() { }
    /// None when the rule has nothing for the cell.
    virtual ChipTemplate ApplyRule(CellComponent& cell, const ForbiddenChipTags& notAllowed) = 0;
    /// After the level is won, so that the board comes to rest.
    virtual void EnableReducedMatchesMode() = 0;
    /// Adds the chips that a generator announces to the player.
    virtual void FindSpecialChips(std::vector<ChipTemplate>&) const { }
};

}
