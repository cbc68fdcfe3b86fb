/*
 * Plays a random ping clip on the view's ClipPlayer when the chip is tapped, and queues the idle
 * clip after it. A tap has to pass the activity control, then sounds, then starts a routine that
 * waits out the clip's delay and plays only if the figure is at rest. PlayPingAnimation enters
 * this path after the control and the sound.
 */
#include "match3/presentation/SkeletalChipPingPresenter.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/Random.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/rules/feedback/ChipAudioController.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(SkeletalChipPingPresenter);

void SkeletalChipPingPresenter::AnimationDelayPair::Describe(Engine::TypeBuilder<AnimationDelayPair>& type)
{
    type.Field("_animation", &AnimationDelayPair::Animation).Field("_delay", &AnimationDelayPair::Delay);
}

void SkeletalChipPingPresenter::Describe(Engine::TypeBuilder<SkeletalChipPingPresenter>& type)
{
    type.Field("_animations", &SkeletalChipPingPresenter::_animations)
        .Field("_idleAnimation", &SkeletalChipPingPresenter::_idleAnimation)
        .Field("_audioEventName", &SkeletalChipPingPresenter::_audioEventName)
        .Operation("PlayPingAnimation", &SkeletalChipPingPresenter::PlayPingAnimation);
}

void SkeletalChipPingPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem);
    _activityControl = container.Resolve<Core::GameControl>(Match3Ids::ChipPingActivityControl);
}

void SkeletalChipPingPresenter::SetAnimations(std::string idle, const std::vector<std::string>& pings)
{
    _idleAnimation = std::move(idle);
    _animations.clear();
    // Clips set this way start without a wait, since Delay keeps its default of 0.
    for (const auto& ping : pings)
        _animations.push_back({ ping });
}

void SkeletalChipPingPresenter::Listen(ChipComponent&)
{
    _player = GetObject().GetInChildren<Engine::ClipPlayer>();
    GetPresenter().Tapped.Add(WhileFollowing(this), &SkeletalChipPingPresenter::OnTapped);
}

void SkeletalChipPingPresenter::OnTapped()
{
    if (!_gameControlsSystem->IsControlInState(_activityControl, Core::GameControl::State::Unlocked))
        return;
    // The sound is optional and does not depend on whether a clip will play after it.
    if (const auto sounds = GetObject().Get<ChipAudioController>())
        sounds->PlaySound(_audioEventName);
    PlayPingAnimation();
}

void SkeletalChipPingPresenter::PlayPingAnimation()
{
    if (!_animations.empty())
        Start(Play(_animations[size_t(Engine::Random::Range(0, int(_animations.size())))]));
}

// The pair is taken by value because the routine may still be waiting when SetAnimations clears
// the list it came from.
Engine::Routine SkeletalChipPingPresenter::Play(AnimationDelayPair ping)
{
    if (ping.Delay > 0)
        co_await Engine::Seconds(ping.Delay);
    // Asked after the delay, as another clip may have begun in the meantime; the ping is then
    // dropped, not put off.
    if (IsResting() && _player->Play(ping.Animation))
        _player->Queue(_player->Find(_idleAnimation));
}

bool SkeletalChipPingPresenter::IsResting() const
{
    // Pings count as rest too, so a new tap can cut one short. With the idle clip "idle" and the
    // pings "a" and "b", a playing "hit" blocks.
    const auto& playing = _player->GetPlaying();
    return !playing || playing->GetName() == _idleAnimation ||
        std::ranges::find(_animations, playing->GetName(), &AnimationDelayPair::Animation) != _animations.end();
}

}
