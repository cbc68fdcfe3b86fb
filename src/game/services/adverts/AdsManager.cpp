/*
 * Checks whether an advert may be shown at a placement, plays it and reports its start and end to
 * analytics. Settings come from the current cohort, chosen anew on each request. The Show methods
 * either start a routine or call back at once; both routines hand over to the service and then
 * wait in WaitFor, which limits the wait and notes when the advert ended. That time and the
 * _running counter hold back session adverts, while _timeouts holds back single rewarded
 * placements and is saved.
 */
#include "game/services/adverts/AdsManager.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/services/TimeSystem.h"
#include "core/app/start/GameStatesSystem.h"
#include "core/state/State.h"
#include "core/state/items/ProductPack.h"
#include "core/state/nodes/DictionaryNode.h"
#include "core/state/saves/SaveGroup.h"
#include "core/util/CheatPanel.h"
#include "engine/Clock.h"
#include "engine/DebugPage.h"
#include "engine/FormatText.h"
#include "engine/Guid.h"
#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"
#include "game/services/adverts/CohortData.h"
#include "game/services/adverts/IAdverts.h"
#include "game/services/adverts/InterstitialProgressManager.h"
#include "game/services/analytics/IAnalytics.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(AdsManager);

namespace {

    // Used for the rests of placements and the reported lengths; the waiting limit and the session
    // interval use UTC.
    Engine::DateTime GetLocalNow() { return Engine::Clock::GetUtcNow().ToLocal(); }

}

void AdsManager::Describe(Engine::TypeBuilder<AdsManager>& type)
{
    type.Field("_category", &AdsManager::_category)
        .Field("_cohortData", &AdsManager::_cohortData)
        .Field("_defaultCohortData", &AdsManager::_defaultCohortData)
        .Field("_interstitialProgressionManager", &AdsManager::_interstitialProgressionManager)
        .Field("_sessionAdGameControl", &AdsManager::_sessionAdGameControl)
        .Field("_longestAdvert", &AdsManager::_longestAdvert)
        .Field("_sessionAdInterval", &AdsManager::_sessionAdInterval);
}

void AdsManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _adverts, _analytics, _levelCompleteChecker, _gameControlsSystem, _gameStatesSystem, _cheatPanel, _saveGroup);
}

void AdsManager::Init()
{
    _saveGroup->RegisterSynchronizable("AdsManager", *this);
    _cheatPanel->AddDrawer(_category, { this, &AdsManager::DrawCheats });
    _overriddenCohortDataName = _defaultCohortData->GetCohortName();
}

void AdsManager::Sync(Core::State& state)
{
    // Values are stored under these keys, so renaming one would lose what existing saves hold. The
    // cohort override is saved too and outlasts a restart.
    state.Sync("defaultCohortDataName", _overriddenCohortDataName);
    state.Sync("overrideCohorts", _overrideCohorts);
    state.Sync("timeouts", _timeouts);
}

Engine::AssetRef<CohortData> AdsManager::ChooseCohort() const
{
    // The override replaces just the name; the lookup is the same. A name that matches no cohort
    // leads to the default one, and of two cohorts with the same name the first is taken.
    const std::string name = _overrideCohorts ? _overriddenCohortDataName : _adverts->GetCohort();
    const auto found = std::ranges::find(_cohortData, name, [](const auto& cohort) { return cohort->GetCohortName(); });
    return found == _cohortData.end() ? _defaultCohortData : *found;
}

const CohortData& AdsManager::GetCurrentCohort()
{
    // _currentCohort is empty at first, so the first request raises the event as well. It is
    // assigned before the event, so a handler that calls GetCurrentCohort gets the new cohort and
    // does not raise the event again.
    if (const auto cohort = ChooseCohort(); cohort != _currentCohort) {
        _currentCohort = cohort;
        CohortChanged.Raise();
    }
    return *_currentCohort;
}

bool AdsManager::IsRewardedAvailable(const std::string& placement)
{
    // GetPlacement returns by value; binding the result to a const reference keeps it alive to the
    // end of the method.
    const auto& settings = GetCurrentCohort().GetPlacement(placement);
    auto* restsUntil = _timeouts.Find(placement);
    // A placement without an entry is not resting. Otherwise the end of the rest is adjusted with
    // the cohort's present duration and written back, so this query can change saved data.
    if (restsUntil)
        *restsUntil = Core::TimeSystem::DrawBack(*restsUntil, GetLocalNow(), settings.TimeoutDuration);
    // The end itself no longer counts as rest: with an end at 12:05:00, the placement is free
    // again at 12:05:00 sharp.
    return settings.IsAvailable && _adverts->IsRewardedReady() && !(restsUntil && GetLocalNow() < *restsUntil);
}

void AdsManager::ShowRewarded(const std::string& placement, const Engine::AssetRef<Core::ProductPack>& reward,
    Engine::Handler<bool> onVideoComplete)
{
    // A refusal calls back with false before this method returns, and sends nothing to analytics.
    if (IsRewardedAvailable(placement))
        Start(PlayRewarded(placement, reward ? reward->GetName() : "", std::move(onVideoComplete)));
    else
        onVideoComplete(false);
}

Engine::Routine AdsManager::PlayRewarded(
    std::string placement, std::string reward, Engine::Handler<bool> onVideoComplete)
{
    SendStarted(AdvertisementType::RewardedVideo, placement);
    const auto begin = GetLocalNow();
    // The callback holds its own share of the answer. If the service calls after the wait has run
    // out, it writes to memory that still exists and not to a local of a finished routine.
    const auto answer = std::make_shared<std::optional<bool>>();
    _adverts->ShowRewarded([answer](bool isWatched) { *answer = isWatched; });
    co_await WaitFor(answer);

    // When the wait ran out there is no value, and false is reported, just as for a video closed
    // early.
    const bool isWatched = answer->value_or(false);
    const auto now = GetLocalNow();
    SendWatched(AdvertisementType::RewardedVideo, placement, now - begin,
        isWatched ? AdvertisementResultType::Finished : AdvertisementResultType::Closed, reward);
    // The rest begins whether or not the video was watched: with a timeout of 5 minutes, one that
    // ends at 10:00 blocks the placement until 10:05. It is set before the callback, so a caller
    // that asks for availability there already sees it.
    _timeouts[placement] = now + GetCurrentCohort().GetPlacement(placement).TimeoutDuration;
    onVideoComplete(isWatched);
}

bool AdsManager::IsInterstitialAvailable(const std::string& placement)
{
    // Interstitials have no rest per placement; _timeouts is not consulted.
    return GetCurrentCohort().GetPlacement(placement).IsAvailable && _adverts->IsInterstitialReady();
}

void AdsManager::ShowInterstitial(const std::string& placement, Engine::Handler<> onComplete)
{
    if (IsInterstitialAvailable(placement))
        Start(PlayInterstitial(placement, std::move(onComplete)));
    else
        onComplete();
}

Engine::Routine AdsManager::PlayInterstitial(std::string placement, Engine::Handler<> onComplete)
{
    // Covers the progress display before and after the advert too, so no session advert can come
    // in between. WaitFor counts on top of this: _running goes from 1 to 2 and back, which a plain
    // flag could not do.
    ++_running;
    co_await _interstitialProgressionManager->Show();
    SendStarted(AdvertisementType::Interstitial, placement);
    const auto begin = GetLocalNow();
    const auto answer = std::make_shared<std::optional<bool>>();
    // The service passes no result here; the value just marks that the callback came.
    _adverts->ShowInterstitial([answer] { *answer = true; });
    co_await WaitFor(answer);
    // Taken before AdvanceProgress, so that its duration does not count towards the advert.
    const auto length = GetLocalNow() - begin;
    co_await _interstitialProgressionManager->AdvanceProgress();
    --_running;
    SendWatched(AdvertisementType::Interstitial, placement, length, AdvertisementResultType::Finished, "");
    onComplete();
}

Engine::Routine AdsManager::WaitFor(Answer answer)
{
    // The answer is taken by value and so lives in the routine's frame, as does the limit; the
    // condition below refers to both while the routine is suspended. With the default of 3
    // minutes, a wait begun at 14:00 ends at 14:03 even without an answer.
    ++_running;
    const auto latest = Engine::Clock::GetUtcNow() + _longestAdvert;
    co_await Engine::Until([&] { return answer->has_value() || Engine::Clock::GetUtcNow() >= latest; });
    --_running;
    // Set for both kinds of advert, and after a wait that ran out as well.
    _lastEnd = Engine::Clock::GetUtcNow();
}

bool AdsManager::CanSessionAdBeShown() const
{
    // All three must hold: no advert running, the interval over and the control unlocked. With the
    // default of 1 minute, an advert that ended at 14:00:00 allows the next session advert from
    // 14:01:00.
    return _running == 0 && Engine::Clock::GetUtcNow() >= _lastEnd + _sessionAdInterval &&
        _gameControlsSystem->IsControlInState(_sessionAdGameControl, Core::GameControl::State::Unlocked);
}

bool AdsManager::IsLevelForSessionAdLaunchCompleted()
{
    // The required level belongs to the cohort, so the answer may change with it. This query and
    // the two below are not const, because asking for the cohort can raise CohortChanged.
    return _levelCompleteChecker->IsLevelCompleted(GetCurrentCohort().GetMinLevelRefForSessionAdLaunch());
}

bool AdsManager::IsLevelForMissionCompleteAdLaunchCompleted()
{
    return _levelCompleteChecker->IsLevelCompleted(GetCurrentCohort().GetMinLevelRefForMissionCompleteAdLaunch());
}

bool AdsManager::IsLevelForMissionCompleteRewardAdLaunchCompleted()
{
    return _levelCompleteChecker->IsLevelCompleted(GetCurrentCohort().GetMinLevelRedForMissionCompleteRewardAdLaunch());
}

void AdsManager::AddPlace(Core::DictionaryNode& parameters, AdvertisementType type) const
{
    const auto state = _gameStatesSystem->GetCurrentState();
    // Without a current game state the event still carries the key, with an empty value.
    parameters.SetValue("place", state ? Engine::GetEnumName(*state) : "");
    parameters.SetValue("ad_type", Engine::GetEnumName(type));
}

void AdsManager::SendStarted(AdvertisementType type, const std::string& placement)
{
    // A new id for this showing. SendWatched sends the same one, which lets the two events be
    // matched.
    _uniqueAdId = Engine::MakeGuid();
    Core::DictionaryNode parameters;
    AddPlace(parameters, type);
    parameters.SetValue("placement", placement);
    parameters.SetValue("ab_test_group_id", GetCurrentCohort().GetCohortName());
    parameters.SetValue("unique_ad_id", _uniqueAdId);
    _analytics->Send("ce_ad_watch_start", parameters);
}

void AdsManager::SendWatched(AdvertisementType type, const std::string& placement, Engine::TimeSpan length,
    AdvertisementResultType result, const std::string& reward)
{
    Core::DictionaryNode parameters;
    AddPlace(parameters, type);
    parameters.SetValue("reward", reward);
    parameters.SetValue("placement", placement);
    parameters.SetValue("result", Engine::GetEnumName(result));
    // The cast drops fractions: 29.8 seconds are sent as 29.
    parameters.SetValue("length", int(length.GetTotalSeconds()));
    parameters.SetValue("ab_test_group_id", GetCurrentCohort().GetCohortName());
    parameters.SetValue("unique_ad_id", _uniqueAdId);
    _analytics->Send("ce_ad_watch", parameters);
}

void AdsManager::DrawCheats(Engine::DebugPage& page)
{
    const auto yesOrNo = [](bool is) { return is ? "True" : "False"; };
    page.Label(Engine::FormatText("Is Rewarded Video Available - {0}", yesOrNo(_adverts->IsRewardedReady())));
    page.Label(Engine::FormatText("Is Interstitial Available - {0}", yesOrNo(_adverts->IsInterstitialReady())));
    const std::string cohort = _adverts->GetCohort();
    page.Label("Player Cohort - " + (cohort.empty() ? "unidentified" : cohort));
    // Asking here also applies a change of the override: what the buttons below set takes effect
    // at the next request for the cohort, at the latest when this page is drawn again.
    page.Label("Active Player Cohort - " + GetCurrentCohort().GetName());
    page.Row([&] {
        page.Label(std::string("Override Cohorts ") + (_overrideCohorts ? "active" : "inactive"));
        if (page.Button(_overrideCohorts ? "Disable" : "Enable"))
            _overrideCohorts = !_overrideCohorts;
    });
    // The choice of cohorts is of no use without the override, so the page ends here.
    if (!_overrideCohorts)
        return;
    for (const auto& data : _cohortData)
        if (page.Button(data->GetCohortName()))
            _overriddenCohortDataName = data->GetCohortName();
    page.Label("Overridden Player Cohort - " + _overriddenCohortDataName);
}

}
