/*
 * Counts the failures on the current level and decides from them, and from the remaining lives,
 * whether a booster is to be proposed. The counters go through Sync into the save group, so the
 * count can carry on when the same level is entered again. OnEnabled compares level ids and starts
 * afresh on a different level, OnLevelEnded updates the state, and GetBooster reads it.
 */
#include "match3/board/actions/BoosterTipSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/Lives.h"
#include "core/state/saves/SaveGroup.h"
#include "core/util/RandomUtils.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/ILevelEnd.h"
#include "match3/levels/Level.h"
#include "match3/specials/IEquippedBoosters.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(BoosterTipSystem);

void BoosterTipSystem::Describe(Engine::TypeBuilder<BoosterTipSystem>& type)
{
    type.Field("_boosters", &BoosterTipSystem::_boosters);
}

void BoosterTipSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_equippedBoosters, _currentLevel, _livesItem, _saveGroup, _levelEnd, _items);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

void BoosterTipSystem::Init()
{
    _saveGroup->RegisterSynchronizable("BoosterTipSystem", *this);
    _lives = _items->GetInstance(_livesItem);
}

void BoosterTipSystem::Sync(Core::State& state)
{
    state.Sync("LevelId", _lastLevelId, "");
    state.Sync("FailsCount", _failsCount, 0);
    state.Sync("CurrentLevelIsValid", _isTipEnabled, true);
    state.Sync("PopupWasShown", _popupWasShown, false);
}

void BoosterTipSystem::OnEnabled()
{
    _levelEnd->AddLevelEndedEventHandler(
        { WhileEnabled(this), &BoosterTipSystem::OnLevelEnded }, LevelEndedEventReceivingOrder::BoosterTipSystem);
    const auto level = _currentLevel->GetCurrentLevelInfo()->Id;
    // The exchange stores the new id and compares the old one in one step. Retrying the same level
    // leaves the count and both flags as they were.
    if (std::exchange(_lastLevelId, level) != level) {
        _isTipEnabled = true;
        _popupWasShown = false;
        _failsCount = 0;
    }
    // Entering with a booster equipped turns the tip off. Only a change of level turns it on
    // again, so later attempts without boosters get no tip either.
    if (_equippedBoosters->HasAny())
        _isTipEnabled = false;
}

void BoosterTipSystem::OnLevelEnded(bool isSuccessful)
{
    if (isSuccessful)
        return;
    // With the popup not shown, three failures bring the count to 3. Once it has been shown, the
    // next failure turns tips off and is not counted.
    if (_popupWasShown)
        _isTipEnabled = false;
    else
        ++_failsCount;
}

bool BoosterTipSystem::IsTipNeeded() const
{
    // The count may exceed 3, but exactly one life must be left: with none or two there is no tip.
    return _isTipEnabled && _failsCount >= FailsAmountToShow && _lives->GetCount() == LivesAmountToShow;
}

/// The level's own booster, else the first one that the player has, else any.
BoosterTipSystem::BoosterRef BoosterTipSystem::GetBooster()
{
    if (!IsTipNeeded())
        return nullptr;
    // A booster set by the level wins whether or not the player owns it, and no random number is
    // drawn for it.
    if (auto booster = _currentLevel->GetCurrentLevelInfo()->Level->GetTipBooster())
        return booster;
    auto shuffled = _boosters;
    Core::RandomUtils::RandomShuffle(shuffled, _random);
    const auto owned = std::ranges::find_if(
        _boosters, [this](const BoosterRef& booster) { return _items->GetInstance(booster)->GetCount() > 0; });
    if (owned != _boosters.end())
        return *owned;
    // Reached when the player owns none of the boosters. The front of the shuffled copy is then a
    // random pick, and an empty list gives null.
    return shuffled.empty() ? nullptr : shuffled.front();
}

}
