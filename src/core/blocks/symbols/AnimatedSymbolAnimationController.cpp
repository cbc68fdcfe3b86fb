/*
 * Plays named clips on the player of the same object. Show starts the show clip and lets the idle
 * clip follow, Hide starts the hide clip, and the durations are the lengths of those same clips,
 * read through GetLength.
 */
#include "core/blocks/symbols/AnimatedSymbolAnimationController.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatedSymbolAnimationController);

void AnimatedSymbolAnimationController::Describe(Engine::TypeBuilder<AnimatedSymbolAnimationController>& type)
{
    type.Field("_showAnimation", &AnimatedSymbolAnimationController::_showAnimation)
        .Field("_idleAnimation", &AnimatedSymbolAnimationController::_idleAnimation)
        .Field("_hideAnimation", &AnimatedSymbolAnimationController::_hideAnimation);
}

void AnimatedSymbolAnimationController::Show()
{
    const auto player = GetPlayer();
    // The idle clip is queued only after the show clip was accepted and only if the player has it,
    // so a symbol without an idle clip just shows.
    if (player && player->Play(_showAnimation) && player->Find(_idleAnimation))
        player->Queue(player->Find(_idleAnimation));
}

void AnimatedSymbolAnimationController::Hide()
{
    if (const auto player = GetPlayer())
        player->Play(_hideAnimation);
}

Engine::Ref<Engine::ClipPlayer> AnimatedSymbolAnimationController::GetPlayer() const
{
    return GetObject().Get<Engine::ClipPlayer>();
}

float AnimatedSymbolAnimationController::GetLength(const std::string& clip) const
{
    const auto player = GetPlayer();
    const auto found = player ? player->Find(clip) : nullptr;
    return found ? found->GetLength() : 0;
}

}
