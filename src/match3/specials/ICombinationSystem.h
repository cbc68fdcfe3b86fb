#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ChipTagLookup;

/// Special chips that do something together when one is moved onto the other.
class ICombinationSystem {
public:
    virtual ~ICombinationSystem() = default;

    /// Of two chips that combine, at least one has such a tag.
    virtual const ChipTagLookup& GetLeadingTags() const = 0;
    /// In either order; never without a source chip.
    virtual bool CanCombine(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) const = 0;
    /// How good the move is, for hints; 0 for chips that do nothing together.
    virtual int GetCombinationWeight(Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>) const { return 0; }
    /// Returns at once. `prepared` is called before the combination's impacts are scheduled, `completing` once they
    /// have started.
    virtual void PerformCombination(
        CellComponent& from, CellComponent& to, Engine::Handler<> prepared, Engine::Handler<> completing) = 0;
};

}
