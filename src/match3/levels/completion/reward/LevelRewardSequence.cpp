#include "match3/levels/completion/reward/LevelRewardSequence.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/util/RandomUtils.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelDifficulty.h"
#include "match3/levels/completion/reward/BonusConversion.h"
#include "match3/levels/requirements/IBonusCounter.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/presentation/hud/LimitationsPanel.h"
#include "match3/presentation/hud/RequirementInstanceRootPresenter.h"
#include "match3/rules/feedback/Match3Sounds.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelRewardSequence);

void LevelRewardSequence::Describe(Engine::TypeBuilder<LevelRewardSequence>& type)
{
    type.Field("_chipGenerationHandlerOrder", &LevelRewardSequence::_chipGenerationHandlerOrder)
        .Field("_bonusTag", &LevelRewardSequence::_bonusTag)
        .Field("_activationDelay", &LevelRewardSequence::_activationDelay)
        .Field("_completionDelay", &LevelRewardSequence::_completionDelay)
        .Field("_bonusCoinProjectilePrefab", &LevelRewardSequence::_bonusCoinProjectilePrefab)
        .Field("_weightedBonusReward", &LevelRewardSequence::_weightedBonusReward)
        .Field("_initialPopup", &LevelRewardSequence::_initialPopup)
        .Field("_initialPopupShowingDuration", &LevelRewardSequence::_initialPopupShowingDuration)
        .Field("_finalPopup", &LevelRewardSequence::_finalPopup)
        .Field("_mode", &LevelRewardSequence::_mode)
        .Field("_bonusRewardShowGameMode", &LevelRewardSequence::_bonusRewardShowGameMode)
        .Field("_audio", &LevelRewardSequence::_audio)
        .Field("_match3EpilogueWinAudioSource", &LevelRewardSequence::_match3EpilogueWinAudioSource)
        .Field("_bonusRewardMoveFinishPointId", &LevelRewardSequence::_bonusRewardMoveFinishPointId);
}

void LevelRewardSequence::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _currentLevel, _gameControlsSystem, _gridSystem, _generationSystem,
        _limitationsSystem, _goalsSystem, _popupSystem, _transformLookupSystem, _countedItemInstanceContainer,
        _conversion);
    _limitationsPanel = container.ResolveOptional<LimitationsPanel>();
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    _sounds = container.ResolveOptional<Match3Sounds>();
}

void LevelRewardSequence::Init() { _controlsContext = _gameControlsSystem->GetDefaultContext(); }

void LevelRewardSequence::Dispose()
{
    if (_main.GetPaid() + _bonus.GetPaid() > 0)
        EndSequence();
    _modeToken = {};
    _bonusModeToken = {};
}

Core::AsyncProcess LevelRewardSequence::Preload()
{
    std::vector<Core::AsyncProcess> popups;
    for (const auto& popup : { _initialPopup, _finalPopup })
        if (popup)
            popups.push_back(_popupSystem->PreloadPopup(popup));
    return Core::ParallelAsyncProcess::Start(std::move(popups));
}

// Payment

const LevelDifficulty* LevelRewardSequence::GetDifficulty() const
{
    const auto level = _currentLevel->GetCurrentLevelInfo();
    return level && level->Level ? level->Level->GetDifficulty().Get() : nullptr;
}

void LevelRewardSequence::OnLevelSucceeded()
{
    const auto* difficulty = GetDifficulty();
    if (!difficulty)
        return;
    if (const auto& reward = difficulty->GetReward())
        _main.Settle(reward->GetCount());
    CollectBonusRewards();
    _bonus.Settle(GetFixedBonus());
}

void LevelRewardSequence::CollectBonusRewards()
{
    _bonusRewards.clear();
    for (const auto& limitation : _limitationsSystem->GetLimitations()) {
        auto* provider = dynamic_cast<IBonusCounterProvider*>(limitation.get());
        if (!provider)
            continue;
        auto& counter = provider->GetBonusCounter();
        const auto view = _limitationsPanel ? _limitationsPanel->FindRootPresenter(*limitation) : nullptr;
        for (int i = 0; i < counter.GetRewardCount(); ++i) {
            auto& reward = _bonusRewards.emplace_back();
            reward.Counter = counter;
            if (view)
                reward.Origin = view->GetProjectileOrigin();
            reward.Amount = DrawBonusAmount();
            _bonus.Owe(reward.Amount);
        }
    }
}

int LevelRewardSequence::DrawBonusAmount() const
{
    return Core::RandomUtils::RandomElement(_weightedBonusReward, _random);
}

int LevelRewardSequence::GetFixedBonus() const
{
    const auto* difficulty = GetDifficulty();
    int bonus = difficulty ? difficulty->GetBonusRewardBaseAmount() : 0;
    for (const auto& goal : _goalsSystem->GetGoals())
        if (const auto* provider = dynamic_cast<IBonusRewardAmountProvider*>(goal.get()))
            bonus += provider->GetAmount();
    return bonus;
}

int LevelRewardSequence::GetFinalBonusCount() const { return _bonus.GetShown(GetFixedBonus()); }

int LevelRewardSequence::Receive(const Item& item, int amount)
{
    if (!item || amount <= 0)
        return 0;
    const auto owned = _countedItemInstanceContainer->GetInstance(item);
    const int received = std::min(amount, item->GetMaxCount() - owned->GetCount());
    return received > 0 && owned->TryReceive(received) ? received : 0;
}

// Show

Engine::Routine LevelRewardSequence::Perform()
{
    Performing.Raise();
    WatchBonusChips();
    _popupSystem->HideAll();
    co_await Engine::Until([this] { return !_popupSystem->GetCurrentPopup(); });
    co_await Celebrate();
    EnterBonusMode();
    co_await Engine::Seconds(_activationDelay);
    co_await _conversion->Run(_bonusRewards);
    co_await Engine::Seconds(_completionDelay);
    CountTheRest();
    co_await ShowCompletion();
    Performed.Raise();
}

Engine::Routine LevelRewardSequence::Celebrate()
{
    if (_audio)
        _audio->Play();
    if (_initialPopup)
        co_await _popupSystem->ShowPopupWaitUntilShown(_initialPopup);
    _modeToken = _controlsContext->EnableMode(_mode);
    co_await Engine::Seconds(_initialPopupShowingDuration);
    if (_initialPopup && _popupSystem->GetPopup(_initialPopup))
        co_await _popupSystem->HideAndWaitUntilHidden(_initialPopup);
    if (_sounds)
        _sounds->PlayMusic(_match3EpilogueWinAudioSource);
}

void LevelRewardSequence::EnterBonusMode()
{
    for (const auto& goal : _goalsSystem->GetGoals())
        goal->DisableGameMode();
    for (const auto& limitation : _limitationsSystem->GetLimitations())
        limitation->DisableGameMode();
    _bonusModeToken = _gameControlsSystem->EnableMode(_bonusRewardShowGameMode);
}

/// Coins that are still flying, bonus chips that were skipped, and what the goals have gained during the show.
void LevelRewardSequence::CountTheRest()
{
    _bonus.Settle(GetFixedBonus());
    CountBonus(RewardLedger::Everything);
}

Engine::Routine LevelRewardSequence::ShowCompletion()
{
    if (!GetDifficulty() || OnCompleteUI.IsEmpty()) {
        EndSequence();
        co_return;
    }
    Completion completion;
    completion.Popup = _finalPopup;
    completion.Main = { GetMainRewardItem(), _main.GetPaid(), { this, &LevelRewardSequence::GiveMainReward } };
    completion.Bonus = { GetBonusRewardItem(), GetFinalBonusCount(), { this, &LevelRewardSequence::GiveBonusReward } };
    completion.SequenceEnded = { this, &LevelRewardSequence::EndSequence };
    completion.SequenceSkipped = { this, &LevelRewardSequence::SkipSequence };
    OnCompleteUI.Raise(completion);
    if (_audio)
        _audio->Stop();
    // A popup that could not be shown, or that went without an answer, must not hold up the level.
    co_await Engine::Until([this] { return !IsSequencePlaying() || !_popupSystem->HasShowingPopup(); });
    if (IsSequencePlaying())
        EndSequence();
}

void LevelRewardSequence::EndSequence()
{
    SkipSequence();
    for (const auto& item : { GetMainRewardItem(), GetBonusRewardItem() })
        if (item)
            _countedItemInstanceContainer->GetInstance(item)->ShowCount();
}

void LevelRewardSequence::SkipSequence() { _modeToken = {}; }

// Bonus chips and their coins

void LevelRewardSequence::WatchBonusChips()
{
    _generationSystem->AddChipGeneratedEventHandler(
        { WhileEnabled(this), &LevelRewardSequence::OnChipGenerated }, _chipGenerationHandlerOrder);
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (const auto chip = cell->GetChip(); chip && !chip->Movement.IsMoving() && !chip->Impacts.IsConsumed())
            OnChipGenerated(*chip);
}

void LevelRewardSequence::OnChipGenerated(ChipComponent& chip)
{
    if (chip.GetTags().Has(*_bonusTag))
        chip.Impacts.Impacting.Add(this, &LevelRewardSequence::OnBonusChipImpacting);
}

void LevelRewardSequence::OnBonusChipImpacting(ChipComponent& chip)
{
    chip.Impacts.Impacting.Remove(this, &LevelRewardSequence::OnBonusChipImpacting);
    SendCoins(chip, TakeAmount(chip));
}

/// What the chip brings. One that did not come from the moves is paid only now.
int LevelRewardSequence::TakeAmount(const ChipComponent& chip)
{
    const auto found = std::ranges::find_if(_bonusRewards, [&](const auto& each) { return each.Chip == &chip; });
    if (found != _bonusRewards.end())
        return found->Amount;
    const int amount = DrawBonusAmount();
    _bonus.Owe(amount);
    _bonus.Settle(GetFixedBonus());
    return amount;
}

void LevelRewardSequence::SendCoins(const ChipComponent& chip, int amount)
{
    const auto target = _transformLookupSystem->FindTransform(_bonusRewardMoveFinishPointId);
    for (int i = 0; i < amount && target && _bonusCoinProjectilePrefab; ++i) {
        const auto coin = _instantiator->Instantiate(_bonusCoinProjectilePrefab, chip.GetTransform().GetPosition());
        coin->Finished.Add(this, &LevelRewardSequence::OnCoinArrived);
        coin->Move(target->GetPosition(), Core::AfterMovement::Destroy);
    }
}

void LevelRewardSequence::CountBonus(int amount)
{
    const int previous = _bonus.GetCounted();
    _bonus.Count(amount);
    if (previous != _bonus.GetCounted())
        BonusRewardAmountChanged.Raise(_bonus.GetCounted(), previous);
}

// Shown counts

LevelRewardSequence::Item LevelRewardSequence::GetMainRewardItem() const
{
    const auto* difficulty = GetDifficulty();
    return difficulty && difficulty->GetReward() ? difficulty->GetReward()->GetItem() : Item();
}

LevelRewardSequence::Item LevelRewardSequence::GetBonusRewardItem() const
{
    const auto* difficulty = GetDifficulty();
    return difficulty ? difficulty->GetBonusRewardItem() : Item();
}

void LevelRewardSequence::GiveMainReward(int amount) { AddToShownCount(GetMainRewardItem(), amount); }

void LevelRewardSequence::GiveBonusReward(int amount) { AddToShownCount(GetBonusRewardItem(), amount); }

void LevelRewardSequence::AddToShownCount(const Item& item, int amount)
{
    if (item && amount > 0)
        _countedItemInstanceContainer->GetInstance(item)->AddToShownCount(amount);
}

}
