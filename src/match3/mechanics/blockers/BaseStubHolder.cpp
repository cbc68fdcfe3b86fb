/*
 * Makes one blocker out of the stub chips at a list of grid positions. Sync passes the positions
 * through the state, and OnLevelBuilt then looks up the chips and ties them to the holder. A hit
 * that counts raises Impacted and takes one health. At zero, impacts that consume the chips are
 * scheduled and Consuming is raised; they are performed when the listeners have let go and no chip
 * is being hit, and then the object is disposed of.
 */
#include "match3/mechanics/blockers/BaseStubHolder.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/mechanics/blockers/SingleStubChip.h"

#include <fmt/format.h>

#include <algorithm>

namespace Morvane::Match3 {

namespace {
    std::string DescribePlace(Engine::Vector2Int place) { return fmt::format("({}, {})", place.X, place.Y); }

    /// What ice or a blanket keeps from its last hit would stay for ever, unseen.
    void RemoveIfLeft(const Engine::Ref<SingleStubChip>& stub)
    {
        // An empty reference or a consumed chip is passed over, so this can follow an impact
        // whatever that left behind.
        if (stub && !stub->GetChip().Impacts.IsConsumed())
            stub->GetChip().DestroyChip(ChipRemoval::Raising);
    }
}

void BaseStubHolder::Describe(Engine::TypeBuilder<BaseStubHolder>& type)
{
    type.Field("_healthController", &BaseStubHolder::_healthController)
        .Field("_stubConsumeImpactType", &BaseStubHolder::_stubConsumeImpactType)
        .Field("_selfImpactType", &BaseStubHolder::_selfImpactType);
}

void BaseStubHolder::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem, _instantiator);
}

void BaseStubHolder::OnEnabled()
{
    _healthController->ValueChanged.Add(WhileEnabled(this), &BaseStubHolder::OnHealthChanged);
}
int BaseStubHolder::GetHealth() const { return _healthController->GetValue(); }

// Building

void BaseStubHolder::Sync(Core::State& state)
{
    // The list is taken anew from the chips; before the level is built there are none, and it goes
    // into the sync empty.
    _stubChipPositions.clear();
    for (const auto& stub : _stubs) {
        const auto cell = stub->GetChip().GetCell();
        // A stub without a cell still gets an entry, so that the positions match the stubs one to
        // one.
        _stubChipPositions.push_back(cell ? cell->GetGridPosition() : Engine::Vector2Int());
    }
    state.Sync("stubChipPositions", _stubChipPositions);
}

void BaseStubHolder::OnLevelBuilt()
{
    if (!FindStubs()) {
        // FindStubs keeps what it found even when it fails. Those chips must go too, or they would
        // fill cells without a holder.
        for (const auto& stub : _stubs)
            stub->GetChip().DestroyChip(ChipRemoval::Silent);
        _instantiator->DisposeGameObject(GetObject());
        return;
    }
    // Two chips of a Blocker2X2Holder at (3, 4) and (4, 4) give "Blocker2X2Holder_(3, 4)(4, 4)".
    std::string name = GetNamePrefix();
    for (const auto position : _stubChipPositions)
        name += DescribePlace(position);
    for (const auto& stub : _stubs)
        stub->SetStubHolder(this);
    GetObject().SetName(name);
    GetTransform().SetPosition(FindPosition());
    OnStubsFound();
}

/// Without all of its chips the blocker could not be played.
bool BaseStubHolder::FindStubs()
{
    _stubs.clear();
    // An empty list counts as incomplete as well, which also keeps FindPosition from dividing by
    // zero.
    bool isComplete = !_stubChipPositions.empty();
    for (const auto position : _stubChipPositions) {
        const auto cell = _gridSystem->GetCell(position);
        const auto chip = cell ? cell->GetChip() : nullptr;
        if (const auto stub = chip ? chip->GetObject().Get<SingleStubChip>() : nullptr) {
            _stubs.push_back(stub);
            continue;
        }
        // The search goes on after a miss, so that each missing chip is logged and each present
        // one is known to the caller.
        isComplete = false;
        Engine::Log::Error(
            "A " + GetUniqueName() + " is left out: it has no stub chip at " + DescribePlace(position), this);
    }
    return isComplete;
}

Engine::Vector3 BaseStubHolder::FindPosition() const
{
    Engine::Vector3 sum;
    for (const auto& stub : _stubs)
        sum += stub->GetTransform().GetPosition();
    // The middle of the chips: two at x 1 and x 2 put the holder at 1.5.
    return sum / float(_stubs.size());
}

// Hits

void BaseStubHolder::OnStubImpacted(SingleStubChip& stub, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    const Engine::Ref hit(stub);
    // With the default limit of one, a second hit is ignored while the first still runs, even on
    // another chip. Under a higher limit the same chip still can't count twice at once.
    if (GetHealth() <= 0 || int(_impactedStubs.size()) >= GetHitsAtOnce() ||
        std::ranges::find(_impactedStubs, hit) != _impactedStubs.end())
        return;
    _impactedStubs.push_back(hit);
    // The chip gives its place back when the hit ends, not when the health is lost.
    impactEnd.Invoking().Add(Engine::Handler<>(*this, [this, hit] { std::erase(_impactedStubs, hit); }));
    Impacted.Raise(impactEnd);
    LoseHealth(1);
}

// Callers pass a positive amount; the controller gets it as a negative change.
void BaseStubHolder::LoseHealth(int amount) { _healthController->OnHealthImpacting(-amount, *_selfImpactType); }

// The end

void BaseStubHolder::OnHealthChanged(int health)
{
    if (health != 0)
        return;
    std::vector<std::shared_ptr<Impact>> impacts;
    // The impacts are only scheduled here, before the listeners hear of the end; Consume performs
    // them.
    for (const auto& stub : _stubs)
        impacts.push_back(ScheduleConsumption(*stub));
    auto consumption = Core::Defer(Engine::Handler<>(*this, [this, impacts] { OnConsumptionReleased(impacts); }));
    Consuming.Raise(consumption);
    // Gives up the hold taken here. The handler runs once no listener has a hold on it either.
    consumption.Release();
}

/// A board that is being taken down plays no further.
void BaseStubHolder::OnConsumptionReleased(std::vector<std::shared_ptr<Impact>> impacts)
{
    if (IsActiveAndEnabled())
        Start(Consume(std::move(impacts)));
}

Engine::Routine BaseStubHolder::Consume(std::vector<std::shared_ptr<Impact>> impacts)
{
    co_await Engine::Until([this] { return !IsAnyStubHit(); });
    for (const auto& impact : impacts)
        impact->Perform();
    std::ranges::for_each(_stubs, RemoveIfLeft);
    OnConsumed();
    // This has to come last, as the routine belongs to the object that goes.
    _instantiator->DisposeGameObject(GetObject());
}

bool BaseStubHolder::IsAnyStubHit() const
{
    return std::ranges::any_of(_stubs, [](const auto& stub) { return stub && stub->GetChip().Impacts.IsInProgress(); });
}

bool BaseStubHolder::IsConsumption(const Impact& impact) const { return impact.GetType() == _stubConsumeImpactType; }

std::shared_ptr<Impact> BaseStubHolder::ScheduleConsumption(const SingleStubChip& stub) const
{
    return stub.GetChip().Impacts.ScheduleConsumption(_stubConsumeImpactType);
}

void BaseStubHolder::ConsumeLastStub(Impact& consumption)
{
    // A copy of the reference, since pop_back drops the one in the list and the chip is needed
    // until the end. The list must not be empty, and the impact must be the one scheduled for this
    // chip.
    const auto stub = _stubs.back();
    // The chip is cut loose before the impact is performed, so that its end no longer concerns the
    // holder.
    stub->SetStubHolder(nullptr);
    _stubs.pop_back();
    consumption.Perform();
    RemoveIfLeft(stub);
}

}
