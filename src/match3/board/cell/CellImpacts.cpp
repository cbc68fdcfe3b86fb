/*
 * Tracks the impacts on their way to one cell and leads them through its receivers in order of
 * priority. An impact enters by Schedule and leaves by Perform or Cancel, which both take it off
 * the list before telling anyone. Begin starts the cell's process and has to precede Perform,
 * which ends it; Cancel ends it only if told that it had begun. Receivers that join late or leave
 * early are told of the waiting impacts, so their own bookkeeping can balance.
 */
#include "match3/board/cell/CellImpacts.h"

#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellImpactReceiver.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"

#include <algorithm>

namespace Morvane::Match3 {

std::shared_ptr<Impact> CellImpacts::Schedule(int value, const ImpactTypeRef& type, int id)
{
    const auto impact = std::make_shared<Impact>(_cell, value, type, id);
    // Listed before anyone is told. A receiver added during the calls below is not in the copied
    // list, but AddReceiver finds the impact here and reports it.
    _scheduled.push_back(impact);
    // Walks over a copy, because a receiver may add or remove receivers when called, which would
    // invalidate the iterators.
    for (auto* receiver : std::vector(_receivers))
        receiver->OnImpactScheduled(*impact);
    _impactScheduled.Raise(_cell, *impact);
    return impact;
}

void CellImpacts::AddScheduledHandler(const Handler& handler)
{
    _impactScheduled.Add(handler);
    // A late handler catches up at once: with two impacts waiting it is called twice.
    for (const auto& impact : std::vector(_scheduled))
        handler(_cell, *impact);
}

void CellImpacts::RemoveCancelledHandler(const Handler& handler)
{
    _impactCancelled.Remove(handler);
    // The departing handler hears of each waiting impact as if it were cancelled, so a count
    // raised by the scheduled handler comes back to zero.
    for (const auto& impact : std::vector(_scheduled))
        handler(_cell, *impact);
}

void CellImpacts::AddReceiver(ICellImpactReceiver& receiver)
{
    if (std::find(_receivers.begin(), _receivers.end(), &receiver) != _receivers.end())
        return;
    // Goes before the first receiver of higher priority, so equals keep their order of arrival.
    // Among 10, 20 and 30, a new 20 lands between 20 and 30.
    const auto place = std::find_if(_receivers.begin(), _receivers.end(),
        [&receiver](const auto* each) { return each->GetPriority() > receiver.GetPriority(); });
    _receivers.insert(place, &receiver);
    for (const auto& impact : std::vector(_scheduled))
        receiver.OnImpactScheduled(*impact);
}

void CellImpacts::RemoveReceiver(ICellImpactReceiver& receiver)
{
    if (std::erase(_receivers, &receiver) == 0)
        return;
    for (const auto& impact : std::vector(_scheduled))
        receiver.OnImpactCancelled(*impact);
}

bool CellImpacts::CanReceive(const ImpactTypeRef& type) const
{
    // A running process blocks the cell for all receivers. They are asked with the smallest
    // impact, a value of 1; CanHarm does not look at stability.
    return _cell.IsStable() && std::any_of(_receivers.begin(), _receivers.end(), [&type](const auto* receiver) {
        return receiver->CanReceive(1, type);
    });
}

bool CellImpacts::CanHarm(const ImpactTypeRef& type) const
{
    return std::ranges::any_of(_receivers, [&type](const auto* receiver) { return receiver->CanBeHarmed(type); });
}

int CellImpacts::CalculateClearingValue() const
{
    int value = 0;
    // Health adds up over the receivers: 2 and 1 make 3, and a cell without receivers gives 0.
    for (const auto* receiver : _receivers)
        value += receiver->GetHealth();
    return value;
}

const Engine::AssetRef<CellProcessType>& CellImpacts::GetProcessType() const { return _cell.GetImpactProcessType(); }

void CellImpacts::Begin() { _cell.Processes.Begin(GetProcessType()); }

/// Whatever fails on the way, the cell hears of the impact and is free again.
void CellImpacts::Perform(Impact& impact)
{
    // Keeps the impact alive to the end of the method, as the list may have held its last owner.
    const auto held = Take(impact);
    std::exception_ptr error;
    const auto attempt = [&error](const auto& step) {
        try {
            step();
        } catch (...) {
            // Only the first error is kept and thrown on at the end; a later one is dropped.
            if (!error)
                error = std::current_exception();
        }
    };
    attempt([&] { PassThroughReceivers(impact.GetValue(), impact.GetType()); });
    Impacted.Raise(_cell, _cell.GetChip(), impact.GetType(), impact.GetId());
    // Runs even if a receiver has thrown. Otherwise the process would stay counted and the cell
    // would remain unstable.
    attempt([&] { _cell.Processes.End(GetProcessType()); });
    if (error)
        std::rethrow_exception(error);
}

void CellImpacts::PassThroughReceivers(int value, const ImpactTypeRef& type)
{
    // Impacts can cause others on the same cell, so each looks only at what it has reached itself.
    const size_t firstReached = _reached.size();
    // Entries before firstReached belong to outer impacts. If the outer one has reached one
    // receiver, a nested impact starts at 1 and may reach that receiver again.
    const auto wasReached = [&](const ICellImpactReceiver* receiver) {
        return std::find(_reached.begin() + ptrdiff_t(firstReached), _reached.end(), receiver) != _reached.end();
    };
    try {
        for (auto* receiver : std::vector(_receivers))
            if (!wasReached(receiver) && receiver->CanReceive(value, type))
                receiver->Receive(value, type);
    } catch (...) {
        // Cut back on failure too, or the outer impact would take the nested one's entries for its
        // own and skip those receivers.
        _reached.resize(firstReached);
        throw;
    }
    _reached.resize(firstReached);
}

void CellImpacts::Cancel(Impact& impact, bool hasBegun)
{
    const auto held = Take(impact);
    for (auto* receiver : std::vector(_receivers))
        receiver->OnImpactCancelled(impact);
    _impactCancelled.Raise(_cell, impact);
    // An impact that was only scheduled has started no process, so there is none to end.
    if (hasBegun)
        _cell.Processes.End(GetProcessType());
}

std::shared_ptr<Impact> CellImpacts::Take(const Impact& impact)
{
    const auto found = std::find_if(
        _scheduled.begin(), _scheduled.end(), [&impact](const auto& each) { return each.get() == &impact; });
    // An impact that is not listed, such as after Clear, gives null, and the callers carry on with
    // the reference they have.
    if (found == _scheduled.end())
        return nullptr;
    auto taken = std::move(*found);
    _scheduled.erase(found);
    return taken;
}

std::string CellImpacts::Describe() const
{
    return _scheduled.empty() ? "" : "\n\t(" + std::to_string(_scheduled.size()) + " scheduled impacts):";
}

void CellImpacts::Clear()
{
    // Drops waiting impacts without reporting them as cancelled.
    _scheduled.clear();
    Impacted.Clear();
}

}
