#pragma once

#include "engine/Object.h"
#include "engine/Ref.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <memory>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class Impact;

/// Puts a new chip in the place of a cell's chip, which is consumed by an impact first.
class ChipReplacement final : public Engine::Object {
public:
    explicit ChipReplacement(CellComponent& cell)
        : _cell(cell)
    {
    }

    /// Throws when the present chip refuses the impact; the cell is as before then, and the new chip is disposed.
    void Replace(ChipComponent& chip, const ImpactTypeRef& type);
    /// Also where the present chip does not take the kind by itself.
    void ForceReplace(ChipComponent& chip, const ImpactTypeRef& type);

    /// In two steps, for a new chip that travels first: the impact waits in the cell until the second step.
    std::shared_ptr<Impact> Start(ChipComponent& chip, const ImpactTypeRef& type);
    void Finish(ChipComponent& chip, Impact& impact);

    bool IsRunning() const { return bool(_newChip); }

private:
    void PerformOnPresentChip(Impact& impact);
    void PutNewChip();
    void LetGoOfPresentChip();

    CellComponent& _cell;
    Engine::Ref<ChipComponent> _newChip;
    Engine::Ref<ChipComponent> _presentChip; ///< listened to until its impact has ended
    ImpactTypeRef _lentType; ///< taken back from the present chip
};

}
