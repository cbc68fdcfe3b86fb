#pragma once

#include "engine/Routine.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Engine {

/// Ends when the clip has, or when another one takes its place; at once when it can't be played.
inline Routine PlayToEnd(Ref<ClipPlayer> player, AssetRef<Clip> clip)
{
    if (player && player->Play(clip))
        co_await Until([&] { return !player || player->GetPlaying() != clip; });
}
/// One of the player's own clips.
inline Routine PlayToEnd(Ref<ClipPlayer> player, std::string_view name)
{
    return PlayToEnd(player, player ? player->Find(name) : nullptr);
}

}
