/*
 * Drives a clip player in an endless round: wait while the idle clip plays, go through the
 * additional clips until each has had its turn, return to idle. PlayAnimation starts the round
 * afresh, with new clips or the present ones. Before each change of clip the routine waits until
 * the player is free or plays a clip of its own.
 */
#include "core/presentation/animation/SkeletonIdleAnimationHandler.h"

#include "engine/Random.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(SkeletonIdleAnimationHandler);

void SkeletonIdleAnimationHandler::Describe(Engine::TypeBuilder<SkeletonIdleAnimationHandler>& type)
{
    type.Field("_idle", &SkeletonIdleAnimationHandler::_idle)
        .Field("_additional", &SkeletonIdleAnimationHandler::_additional)
        .Field("_switchOnTime", &SkeletonIdleAnimationHandler::_switchOnTime)
        .Field("_switchTime", &SkeletonIdleAnimationHandler::_switchTime);
}

void SkeletonIdleAnimationHandler::OnStart()
{
    _player = GetObject().Get<Engine::ClipPlayer>();
    PlayAnimation();
}

void SkeletonIdleAnimationHandler::OnEnabled()
{
    // The player is looked up in OnStart, so an enabling before that does nothing and OnStart
    // begins the first round.
    if (_player)
        PlayAnimation();
}

void SkeletonIdleAnimationHandler::PlayAnimation(std::string idle, std::vector<std::string> additional)
{
    _idle = std::move(idle);
    _additional = std::move(additional);
    PlayAnimation();
}

void SkeletonIdleAnimationHandler::PlayAnimation()
{
    // Without this, a restart would leave the old round running beside the new one.
    StopAllRoutines();
    if (!_player || !_player->Play(_idle))
        return;
    // Figures side by side shall not move in step.
    _player->SetTime(Engine::Random::Range(0.f, _player->GetPlaying()->GetLength()));
    Start(Live());
}

Engine::Routine SkeletonIdleAnimationHandler::Live()
{
    while (true) {
        co_await Engine::Seconds(_switchOnTime ? _switchTime.GetRandomValue() : _player->Find(_idle)->GetLength());
        std::vector<bool> played(_additional.size());
        // Drawn at random, so a clip may return before the others have had their turn: with three
        // clips, 0, 1, 0, 2 is a possible round. Without additional clips the loop is skipped.
        while (std::ranges::find(played, false) != played.end()) {
            co_await Engine::Until([this] { return CanPlay(); });
            const size_t next = ChooseAdditional();
            played[next] = true;
            co_await Engine::PlayToEnd(_player, _additional[next]);
        }
        co_await Engine::Until([this] { return CanPlay(); });
        _player->Play(_idle);
    }
}

bool SkeletonIdleAnimationHandler::CanPlay() const
{
    const auto& playing = _player->GetPlaying();
    return !playing || playing->GetName() == _idle ||
        std::ranges::find(_additional, playing->GetName()) != _additional.end();
}

size_t SkeletonIdleAnimationHandler::ChooseAdditional()
{
    const size_t count = _additional.size();
    auto index = size_t(Engine::Random::Range(0, int(count)));
    // A repeated draw moves to a neighbour: of three clips, 0 becomes 1, 1 becomes 2 and 2 becomes
    // 1. The first draw is never moved, since _previous starts at a value that is no index.
    if (index == _previous && count > 1)
        index = index == 0 ? 1 : index + 1 == count ? index - 1 : index + 1;
    return _previous = index;
}

}
