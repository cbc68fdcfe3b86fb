/*
 * Carries an impact through a chip, from the change of health to the chip's removal. Receive lets
 * the chip take its share and hands the rest to the nested chip. Take changes the health, locks
 * the cell's process and asks the controllers, who may hold the end of the impact. When the last
 * hold is gone, OnEnded reports the impact and consumes a chip without health. The forecasts work
 * on the impacts scheduled for the cell and change nothing.
 */
#include "match3/board/chip/ChipImpacts.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/ImpactForecast.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"

#include <algorithm>
#include <cstdlib>

namespace Morvane::Match3 {

void ChipImpacts::AddController(Engine::Ref<IImpactController> controller)
{
    AddController({ controller->GetPriority().Value, controller, nullptr });
}

void ChipImpacts::AddOwnController(std::shared_ptr<IImpactController> controller)
{
    // The entry shares ownership, so the controller lives at least as long as its entry. One added
    // by reference is only watched and may vanish.
    AddController({ controller->GetPriority().Value, *controller, controller });
}

void ChipImpacts::AddController(Entry added)
{
    // Entries of vanished controllers go first, or they would still occupy their priority.
    std::erase_if(_controllers, [](const Entry& each) { return !each.Controller; });
    const int priority = added.Priority;
    // The first entry of equal or lower priority marks the place. With 30, 20, 10 in the list, 25
    // goes in before 20, while another 20 is refused.
    const auto place =
        std::ranges::find_if(_controllers, [priority](const Entry& each) { return each.Priority <= priority; });
    if (place == _controllers.end() || place->Priority != priority) {
        _controllers.insert(place, std::move(added));
        return;
    }
    // Adding the same controller again changes nothing and is no error.
    if (place->Controller != added.Controller)
        Engine::Log::Error("Two impact controllers of priority " + std::to_string(priority) + " (" +
                added.Controller->GetPriority().Name + ") on one chip; the second one is left out",
            &_chip);
}

void ChipImpacts::RemoveController(IImpactController& controller)
{
    const int priority = controller.GetPriority().Value;
    std::erase_if(_controllers, [priority](const Entry& each) { return each.Priority == priority; });
}

bool ChipImpacts::TryExecuteNextControllers(
    const IImpactController& controller, const ImpactTypeRef& type, Core::Hold& impactEnd)
{
    const auto found = std::ranges::find_if(
        _controllers, [&controller](const Entry& each) { return each.Controller.Get() == &controller; });
    if (found == _controllers.end())
        return false;
    // Those below go on with the same hold, so the impact still ends only once. The result is true
    // even if there is nobody below.
    AskControllers(std::vector(found + 1, _controllers.end()), type, impactEnd);
    return true;
}

/// The controllers may come and go meanwhile, so they are asked from a list of their own.
void ChipImpacts::AskControllers(std::vector<Entry> controllers, const ImpactTypeRef& type, Core::Hold& impactEnd)
{
    // The copied entries keep own controllers alive during the round, even if they are removed.
    // Borrowed ones can vanish, hence the check before each call.
    for (const auto& entry : controllers)
        if (entry.Controller &&
            entry.Controller->OnImpact(_chip, type, impactEnd) == IImpactController::Answer::Exclusive)
            return;
}

std::shared_ptr<Impact> ChipImpacts::ScheduleConsumption(const ImpactTypeRef& type)
{
    // Harm is negative: a chip with health 3 gets an impact of -3. The chip must be on a cell.
    return _chip._impactSystem->ScheduleImpact(*_chip.GetCell(), -GetHealth(), type);
}

std::shared_ptr<Impact> ChipImpacts::ScheduleActivation() { return ScheduleConsumption(_chip._activationType); }

void ChipImpacts::ConsumeSeparately(const ImpactTypeRef& type)
{
    // The container is emptied before the impact, so the impact goes straight to Receive and not
    // through the cell.
    if (const auto container = _chip.GetParentContainer())
        container->SetChip(nullptr);
    int value = -GetHealth();
    Receive(value, type);
}

bool ChipImpacts::WillBeConsumed() const { return IsConsumed() || HasScheduledImpactValue(-GetHealth()); }
bool ChipImpacts::WillBeImpacted() const { return HasScheduledImpactValue(-1); }

int ChipImpacts::CalculateTotalHealth() const
{
    const auto child = _chip.GetChild();
    return GetHealth() + (child ? child->Impacts.CalculateTotalHealth() : 0);
}

bool ChipImpacts::HasScheduledImpactValue(int value) const
{
    if (!_chip.GetCell())
        return false;
    int sum = 0;
    bool isReached = false;
    // Only this chip's share of each impact counts. With health 3, shares of -1 and -2 add up to
    // -3 and reach consumption. Once reached, the answer stays true whatever comes later.
    ForecastScheduledImpacts(*_chip.GetCell(), [&](const ChipImpactInfo& info) {
        if (info.Chip == &_chip)
            isReached = isReached || (sum += info.ImpactValue) <= value;
    });
    return isReached;
}

void ChipImpacts::OnImpactScheduled(Impact& impact)
{
    if (IsConsumed())
        return;
    Scheduled.Raise(_chip, impact);
    // The forecast is made only if somebody listens. Once the chip is doomed, the event comes
    // again with each further impact.
    if (!IntoConsumptionScheduled.IsEmpty() && WillBeConsumed())
        IntoConsumptionScheduled.Raise(_chip, impact);
}

void ChipImpacts::OnImpactCancelled(Impact& impact)
{
    if (!IsConsumed())
        Cancelled.Raise(_chip, impact);
}

bool ChipImpacts::CanBeHarmed(const ImpactTypeRef& type) const
{
    // An impact in progress does not matter here; Take is what refuses a second one.
    return !IsConsumed() && _chip.GetStatus().CanBeImpacted(*type);
}

void ChipImpacts::Receive(int& impactValue, const ImpactTypeRef& type)
{
    // The stack may change on the way; what is left goes to the chip that was nested here at first.
    const auto child = _chip.GetChild();
    if (const auto cell = _chip.GetCell())
        cell->Impacts.MarkReached(*this);
    // A consumed chip that is still here takes nothing, and the whole value goes on to the nested
    // chip.
    if (!IsConsumed())
        Take(impactValue, type);
    if (impactValue != 0 && child)
        child->Impacts.Receive(impactValue, type);
}

void ChipImpacts::Take(int& impactValue, const ImpactTypeRef& type)
{
    // A refusal leaves impactValue as it is, so Receive passes it on in full.
    if (IsInProgress() || !_chip.GetStatus().CanBeImpacted(*type)) {
        Rejected.Raise(_chip, type);
        return;
    }
    const int healthBefore = GetHealth();
    // The controller gives back what it did not use. If -5 meets health 2 and -3 comes back,
    // received is 2 and Impacting tells 5 and 2.
    impactValue = _chip.GetHealthController().OnHealthImpacting(impactValue, *type);
    const int received = healthBefore - GetHealth();

    _currentType = type;
    if (const auto cell = _chip.GetCell())
        _cellProcess = cell->Processes.Lock(_chip._impactingCellProcessType);
    // This hold spans the event and all controllers, so one that lets go early cannot end the
    // impact before the others were asked. If nobody else holds it, OnEnded runs at the release
    // below.
    auto end = _end.Start();
    Impacting.Raise(_chip, type, std::abs(impactValue) + received, received);
    AskControllers(_controllers, type, end);
    end.Release();
}

/// Everybody has let go of the impact.
void ChipImpacts::OnEnded()
{
    // The holds can outlast the chip.
    if (!_chip.IsAlive())
        return;
    // Both are taken out of the members, so an impact started by a listener can set its own. The
    // cell stays locked until the chip has been consumed.
    auto process = std::move(_cellProcess);
    const auto type = std::exchange(_currentType, nullptr);
    // Ends one movement only; if it was the last, Moved is raised before Impacted.
    if (IsConsumed() && _chip.Movement.IsMoving())
        _chip.Movement.EndOne();
    Impacted.Raise(_chip, type);
    if (IsConsumed())
        Consume(type);
    process.Release();
}

void ChipImpacts::Consume(const ImpactTypeRef& type)
{
    // Listeners still find the chip in its container, with its nested chip inside.
    Consumed.Raise(_chip, type);
    _chip._impactSystem->ChipConsumed.Raise(_chip);
    if (const auto container = _chip.GetParentContainer()) {
        // The nested chip moves up, or the container becomes empty if there is none. The link back
        // is cut afterwards, as the container is no longer this chip's.
        container->SetChip(_chip.GetChild());
        _chip._parentContainer = nullptr;
    }
    _chip.DestroyChip(ChipRemoval::Raising);
}

void ChipImpacts::ChangeCell(Engine::Ref<CellComponent> previous, Engine::Ref<CellComponent> cell)
{
    if (previous)
        previous->Impacts.RemoveReceiver(*this);
    if (cell)
        cell->Impacts.AddReceiver(*this);
    if (!IsInProgress())
        return;
    // An impact in progress takes its lock along to the new cell. Off the board it holds none, and
    // gets one again when the next cell comes.
    _cellProcess.Release();
    if (cell)
        _cellProcess = cell->Processes.Lock(_chip._impactingCellProcessType);
}

void ChipImpacts::Dispose()
{
    _end.Dispose();
    _cellProcess.Release();
    // The list is emptied before the walk, so a controller that removes itself while being
    // destroyed does not disturb the loop.
    for (const auto& entry : std::exchange(_controllers, {}))
        if (entry.Controller)
            entry.Controller->ForceDestroy();
    Scheduled.Clear();
    IntoConsumptionScheduled.Clear();
    Cancelled.Clear();
    Rejected.Clear();
    Impacting.Clear();
    Impacted.Clear();
}

}
