#pragma once

#include "engine/Event.h"
#include "match3/board/impact/Impact.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Match3 {

class CellProcessType;
class ChipComponent;
class ICellImpactReceiver;

/// The impacts aimed at a cell, and who takes them: every chip of its stack, then the layers of the cell.
class CellImpacts {
public:
    using Handler = Engine::Handler<CellComponent&, Impact&>;

    explicit CellImpacts(CellComponent& cell)
        : _cell(cell)
    {
    }

    /// For the ImpactSystem only.
    std::shared_ptr<Impact> Schedule(int value, const ImpactTypeRef& type, int id);
    /// Not yet performed or cancelled, in the order in which they were scheduled.
    const std::vector<std::shared_ptr<Impact>>& GetScheduled() const { return _scheduled; }

    /// Whoever begins to listen hears at once of each impact that waits already, and whoever stops hears of each as if
    /// it were cancelled: a listener's count is always exact.
    void AddScheduledHandler(const Handler& handler);
    void RemoveScheduledHandler(const Handler& handler) { _impactScheduled.Remove(handler); }
    void AddCancelledHandler(const Handler& handler) { _impactCancelled.Add(handler); }
    void RemoveCancelledHandler(const Handler& handler);

    /// A performed impact has passed through the cell; the cell is still busy with it. The number is the impact's id.
    Engine::Event<CellComponent&, Engine::Ref<ChipComponent>, const ImpactTypeRef&, int> Impacted;

    /// A receiver takes part once in each impact, those of equal priority in the order in which they came.
    void AddReceiver(ICellImpactReceiver& receiver);
    void RemoveReceiver(ICellImpactReceiver& receiver);
    /// A chip also hands impacts on to the one nested in it, which is then not asked again.
    void MarkReached(const ICellImpactReceiver& receiver) { _reached.push_back(&receiver); }

    /// False while the cell is busy.
    bool CanReceive(const ImpactTypeRef& type) const;
    /// Whether an impact of the kind would do anything there.
    bool CanHarm(const ImpactTypeRef& type) const;
    /// The health of all receivers together.
    int CalculateClearingValue() const;

    // Called by the impact itself
    void Begin();
    void Perform(Impact& impact);
    void Cancel(Impact& impact, bool hasBegun);

    std::string Describe() const;
    /// Forgets what is scheduled without cancelling it.
    void Clear();

private:
    std::shared_ptr<Impact> Take(const Impact& impact);
    void PassThroughReceivers(int value, const ImpactTypeRef& type);
    const Engine::AssetRef<CellProcessType>& GetProcessType() const;

    CellComponent& _cell;
    std::vector<std::shared_ptr<Impact>> _scheduled;
    std::vector<ICellImpactReceiver*> _receivers; ///< ascending priority
    std::vector<const ICellImpactReceiver*> _reached; ///< by the impacts that pass right now
    Engine::Event<CellComponent&, Impact&> _impactScheduled;
    Engine::Event<CellComponent&, Impact&> _impactCancelled;
};

}
