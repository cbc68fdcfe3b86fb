/*
 * Plays clips on each active part of a view, with names made from templates and the part's lowest
 * health. Taps, shown health, passing and the periodic routine Live all end in Play, which goes
 * over the players that FindPlayers collects. Taps and passing are dropped unless IsResting holds
 * and the periodic clip waits for it, while an impact cuts in at once. A part that goes takes
 * another path: HidePart starts PlayEnd, which keeps the hold until the clip is over.
 */
#include "match3/presentation/SkeletalModule.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/FormatText.h"
#include "engine/Random.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/presentation/BasePartsPresenter.h"
#include "match3/presentation/ChipPresenter.h"
#include "match3/rules/feedback/ChipAudioController.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(SkeletalModule);

void SkeletalModule::Describe(Engine::TypeBuilder<SkeletalModule>& type)
{
    type.Field("_idleAnimTemplate", &SkeletalModule::_idleAnimTemplate)
        .Field("_periodicAnimTemplate", &SkeletalModule::_periodicAnimTemplate)
        .Field("_impactAnimTemplate", &SkeletalModule::_impactAnimTemplate)
        .Field("_pingAnimTemplate", &SkeletalModule::_pingAnimTemplate)
        .Field("_passAnimTemplate", &SkeletalModule::_passAnimTemplate)
        .Field("_consumptionAnimTemplate", &SkeletalModule::_consumptionAnimTemplate)
        .Field("_periodicAnimInterval", &SkeletalModule::_periodicAnimInterval)
        .Operation("UpdatePassState", &SkeletalModule::UpdatePassState);
}

void SkeletalModule::InjectDependencies(Core::DependencyContainer& container)
{
    // Has to be found before OnEnabled runs, which uses it without a check.
    _parts = GetObject().Get<BasePartsPresenter>();
    _parts->SetHideAction([this](Engine::SceneObject& part, int health, Core::Hold gone) {
        return HidePart(part, health, std::move(gone));
    });
    container.Resolve(_fieldStabilizationSystem, _gameControlsSystem);
    _pingControl = container.Resolve<Core::GameControl>(Match3Ids::ChipPingActivityControl);
}

void SkeletalModule::OnEnabled()
{
    _parts->HealthShown.Add(WhileEnabled(this), &SkeletalModule::OnHealthShown);
    if (const auto view = GetObject().Get<ChipPresenter>())
        view->Tapped.Add(WhileEnabled(this), &SkeletalModule::OnTapped);
    Start(Live());
}

void SkeletalModule::OnDisabled() { StopAllRoutines(); }

void SkeletalModule::OnTapped()
{
    if (!IsResting() || !_gameControlsSystem->IsControlInState(_pingControl, Core::GameControl::State::Unlocked))
        return;
    Play(_pingAnimTemplate);
    if (const auto sounds = GetObject().Get<ChipAudioController>())
        sounds->PlaySound("Ping");
}

void SkeletalModule::UpdatePassState()
{
    if (IsResting())
        Play(_passAnimTemplate);
}

// Parts that go

bool SkeletalModule::HidePart(Engine::SceneObject& part, int health, Core::Hold gone)
{
    // The clip's name is made now and the hold moves into the routine, which outlives this call.
    Start(PlayEnd(part, Engine::FormatText(_consumptionAnimTemplate, health), std::move(gone)));
    return true;
}

Engine::Routine SkeletalModule::PlayEnd(Engine::Ref<Engine::SceneObject> part, std::string clip, Core::Hold gone)
{
    const auto player = part->Get<Engine::ClipPlayer>();
    // Without a player or a clip to play, the part is hidden at once.
    if (player && player->Play(clip)) {
        if (const auto sound = part->Get<Core::AudioSystemPlayer>())
            sound->Play();
        const auto playing = player->GetPlaying();
        // Ends also when the player is gone or another clip takes over, so the hold does not wait
        // for a clip that was broken off.
        co_await Engine::Until([&] { return !player || player->GetPlaying() != playing; });
    }
    if (part)
        part->SetActive(false);
    gone.Release();
}

// Parts that stay

Engine::Routine SkeletalModule::Live()
{
    co_await Engine::EndOfFrame(); // the parts have been chosen by then
    const auto& interval = _periodicAnimInterval;
    Play(_idleAnimTemplate);
    // An interval without range leaves the view with its idle clip.
    while (interval.GetRange() > 0) {
        // With limits 0 and 10 and a moment of 4, this waits 4 seconds, plays, and waits the other
        // 6, so a round takes 10 seconds. Time spent waiting for a stable field comes on top.
        const float moment = Engine::Random::Range(interval.GetMinValue(), interval.GetMaxValue());
        co_await Engine::Seconds(moment - interval.GetMinLimit());
        co_await Engine::Until([this] { return _fieldStabilizationSystem->IsFieldStable() && IsResting(); });
        Play(_periodicAnimTemplate);
        co_await Engine::Seconds(interval.GetMaxLimit() - moment);
    }
}

void SkeletalModule::Play(const std::string& nameTemplate) const
{
    for (const auto& player : FindPlayers()) {
        // Parts of one view can differ here: the template "hit{0}" gives "hit1" for one and "hit3"
        // for another.
        const int health = _parts->FindMinHealthForPart(player->GetObject());
        const auto idle = player->Find(Engine::FormatText(_idleAnimTemplate, health));
        // Idle is queued only where the clip did start; other parts keep what they were playing.
        if (player->Play(Engine::FormatText(nameTemplate, health)) && idle)
            player->Queue(idle);
    }
}

bool SkeletalModule::IsResting() const
{
    // Looping clips count as rest, and so does a view without players. One part with a clip that
    // plays once holds back the whole view.
    return std::ranges::none_of(
        FindPlayers(), [](const auto& player) { return player->IsPlaying() && !player->GetPlaying()->IsLooping(); });
}

std::vector<Engine::Ref<Engine::ClipPlayer>> SkeletalModule::FindPlayers() const
{
    std::vector<Engine::Ref<Engine::ClipPlayer>> players;
    for (const auto& part : _parts->GetActiveParts())
        if (const auto player = part ? part->Get<Engine::ClipPlayer>() : nullptr)
            players.push_back(player);
    return players;
}

}
