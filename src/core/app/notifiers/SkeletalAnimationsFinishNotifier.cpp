#include "core/app/notifiers/SkeletalAnimationsFinishNotifier.h"

#include "engine/Clock.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(SkeletalAnimationsFinishNotifier);

void SkeletalAnimationsFinishNotifier::WaitForAnimationsFinish(Engine::Handler<> callback)
{
    std::vector<Playing> playing;
    for (const auto& player : GetObject().GetAllInChildren<Engine::ClipPlayer>())
        if (player->IsPlaying())
            playing.push_back(
                { player, player->GetPlaying(), Engine::Clock::GetTime() + player->GetPlaying()->GetLength() });
    if (playing.empty())
        callback();
    else
        Start(Wait(std::move(playing), std::move(callback)));
}

Engine::Routine SkeletalAnimationsFinishNotifier::Wait(std::vector<Playing> playing, Engine::Handler<> callback)
{
    co_await Engine::Until([&] {
        return std::ranges::none_of(playing, [](const Playing& each) {
            const bool isSame = each.Player && each.Player->GetPlaying() == each.Clip;
            return isSame && (!each.Clip->IsLooping() || Engine::Clock::GetTime() < each.End);
        });
    });
    callback();
}

}
