/*
 * Turns the two events of the swap system on the same object into sounds, one for swapping in and
 * one for swapping back.
 */
#include "match3/rules/feedback/SwapSystemSoundsPresenter.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "match3/board/moving/SwapSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SwapSystemSoundsPresenter);

void SwapSystemSoundsPresenter::Describe(Engine::TypeBuilder<SwapSystemSoundsPresenter>& type)
{
    type.Field("_swapingInSound", &SwapSystemSoundsPresenter::_swapingInSound)
        .Field("_swapingBackSound", &SwapSystemSoundsPresenter::_swapingBackSound);
}

void SwapSystemSoundsPresenter::OnEnabled()
{
    // Used without a check, so the object must have a SwapSystem by the time this is enabled.
    const auto swaps = GetObject().Get<SwapSystem>();
    swaps->SwappingIn.Add(WhileEnabled(this), &SwapSystemSoundsPresenter::OnSwappingIn);
    swaps->SwappingBack.Add(WhileEnabled(this), &SwapSystemSoundsPresenter::OnSwappingBack);
}

void SwapSystemSoundsPresenter::Play(const Engine::Ref<Engine::AudioSource>& sound) const
{
    // Looked up anew for each sound; without a player on the object the swap stays silent.
    if (const auto player = GetObject().Get<Core::AudioSystemPlayer>())
        player->Play(sound);
}

}
