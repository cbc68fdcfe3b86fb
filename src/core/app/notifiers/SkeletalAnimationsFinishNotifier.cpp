/*
 * Notes the clips that play when a wait begins, drops those that have ended, and calls the waiting
 * handlers once none is left. All waits share one list, so a later one can hold back earlier ones.
 */
#include "core/app/notifiers/SkeletalAnimationsFinishNotifier.h"

#include "engine/Clock.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(SkeletalAnimationsFinishNotifier);

void SkeletalAnimationsFinishNotifier::WaitForAnimationsFinish(Engine::Handler<> callback)
{
    _waiting.push_back(std::move(callback));
    // A clip of length 2 met at time 10 gets the End 12, however far it has played.
    for (const auto& player : GetObject().GetAllInChildren<Engine::ClipPlayer>())
        if (player->IsPlaying())
            _playing.push_back(
                { player, player->GetPlaying(), Engine::Clock::GetTime() + player->GetPlaying()->GetLength() });
    OnUpdate();
}

void SkeletalAnimationsFinishNotifier::OnUpdate()
{
    std::erase_if(_playing, [](const Playing& each) { return each.HasEnded(); });
    // The list is emptied before the calls, so a handler that waits again joins a new one.
    if (_playing.empty())
        for (const auto& callback : std::exchange(_waiting, {}))
            callback.Notify();
}

bool SkeletalAnimationsFinishNotifier::Playing::HasEnded() const
{
    const bool isSame = Player && Player->GetPlaying() == Clip;
    return !isSame || (Clip->IsLooping() && Engine::Clock::GetTime() >= End);
}

}
