#pragma once

#include "engine/Routine.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Match3 {

/// Ends when the clip has, or when another one takes its place.
inline Engine::Routine PlayToEnd(Engine::Ref<Engine::ClipPlayer> player, Engine::AssetRef<Engine::Clip> clip)
{
    player->Play(clip);
    co_await Engine::Until([&] { return !player || player->GetPlaying() != clip; });
}

}
