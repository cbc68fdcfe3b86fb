/*
 * Keeps and saves the start time of the level in play, and charges the price of a level at its
 * start or at its failure. The start time doubles as the mark of a running level: starting sets
 * it, and a failure, a success, a finished bot or disposal clears it. If the first loaded save
 * still carries it, that level is put down as lost. Match events arrive through an agent that is
 * created anew when the Match3 state is loaded.
 */
#include "match3/levels/completion/failure/LevelFailureSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/services/TimeSystem.h"
#include "core/app/start/GameStatesSystem.h"
#include "core/state/State.h"
#include "core/state/SynchronizationExtensions.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/LivesInstance.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/failure/LevelFailureAgent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelFailureSystem);

void LevelFailureSystem::Describe(Engine::TypeBuilder<LevelFailureSystem>& type)
{
    type.Field("_defaultFailurePrice", &LevelFailureSystem::_defaultFailurePrice);
}

void LevelFailureSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup, _instantiator, _gameStatesSystem, _levelPriceSettings, _countedItemInstanceContainer);
}

void LevelFailureSystem::Init()
{
    // Through the setter, so that the lives belonging to the default price are looked up as well.
    SetFailurePrice(_defaultFailurePrice);
    _saveGroup->RegisterSynchronizable("LevelFailureSystem", *this);
    _saveGroup->Loaded.Add(this, &LevelFailureSystem::OnSaveGroupLoaded);
    _gameStatesSystem->Loaded.Add(Core::GameStatesSystem::States::Match3, this, &LevelFailureSystem::OnMatch3Loaded);
}

void LevelFailureSystem::Dispose() { _startLevelTime = {}; }

void LevelFailureSystem::Sync(Core::State& state)
{
    // Zero ticks stand for no level started; the kind is set to match the one given to
    // SyncDateTime.
    if (!IsLevelStarted())
        _startLevelTime = Engine::DateTime(0, Engine::DateTimeKind::Utc);
    SyncDateTime(state, "startLevelTime", _startLevelTime, Engine::DateTimeKind::Utc);
}

void LevelFailureSystem::SetFailurePrice(const PriceRef& price)
{
    _failurePrice = price;
    _lives = price && price->GetItem()
        ? _countedItemInstanceContainer->GetInstance<Core::LivesInstance>(price->GetItem())
        : nullptr;
}

void LevelFailureSystem::LevelStartedImmediately()
{
    // A time already set is kept. No price is taken and no event raised here; OnLevelStarted does
    // both and sets the time afresh.
    if (!IsLevelStarted())
        _startLevelTime = Core::TimeSystem::GetUtcNow();
}

void LevelFailureSystem::TryPayLevelPrice(LevelPriceSettings::PaymentPlace place)
{
    // Start and failure both call this, and the comparison lets the price through only at the
    // place set for it. A count below 1 costs nothing.
    if (!_failurePrice || _failurePrice->GetCount() < 1 ||
        _levelPriceSettings->TryGetPaymentPlace(_failurePrice) != place)
        return;
    const auto price = _failurePrice->CreateInstance(*_instantiator);
    // Asked before Pay, so that the answer is about the time before the price is taken; it decides
    // whether LevelPayed is raised.
    const bool isPaying = price->CanBePayed();
    price->Pay();
    price->GetItemInstance().ShowCount();
    if (isPaying)
        LevelPayed.Raise();
}

/// The game was closed during a level, so that level is lost.
void LevelFailureSystem::OnSaveGroupLoaded()
{
    // For the first load only: a later one could find a level in play and would count it as lost.
    _saveGroup->Loaded.Remove(this, &LevelFailureSystem::OnSaveGroupLoaded);
    if (!IsLevelStarted())
        return;
    // Needs the start time, so it comes before OnLevelFailed, which clears it.
    if (_lives)
        _lives->StartRestoring(Core::TimeSystem::DrawBack(_startLevelTime, Core::TimeSystem::GetUtcNow()));
    OnLevelFailed();
}

void LevelFailureSystem::OnMatch3Loaded(Core::GameStatesAgent& agent)
{
    _agent = agent.GetInstantiator().InstantiateObject<LevelFailureAgent>(*this);
}

void LevelFailureSystem::OnLevelStarted()
{
    _startLevelTime = Core::TimeSystem::GetUtcNow();
    TryPayLevelPrice(LevelPriceSettings::PaymentPlace::LevelStarted);
    LevelStarted.Raise();
}

void LevelFailureSystem::OnLevelFailed()
{
    // Cleared before the events, so that their listeners already find no level started.
    _startLevelTime = {};
    TryPayLevelPrice(LevelPriceSettings::PaymentPlace::LevelFailed);
    LevelFailed.Raise();
}

void LevelFailureSystem::OnLevelSucceeded()
{
    _startLevelTime = {};
    LevelSucceeded.Raise();
}

}
