/*
 * Plays one sound when the glove beside it begins to carry a chip. It subscribes on waking to the
 * animation component of its own object, and looks there for the audio player too.
 */
#include "match3/specials/boosters/GloveSoundsPresenter.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/specials/boosters/GloveAnimationPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GloveSoundsPresenter);

void GloveSoundsPresenter::Describe(Engine::TypeBuilder<GloveSoundsPresenter>& type)
{
    type.Field("_gloveSwapSound", &GloveSoundsPresenter::_gloveSwapSound);
}

void GloveSoundsPresenter::OnWake()
{
    GetObject().Get<GloveAnimationPresenter>()->AnimationIdleStarted.Add(
        this, &GloveSoundsPresenter::OnAnimationIdleStarted);
}

void GloveSoundsPresenter::OnAnimationIdleStarted()
{
    // Without a sound in the settings the glove stays silent and the player is not looked up.
    if (_gloveSwapSound)
        GetObject().Get<Core::AudioSystemPlayer>()->Play(_gloveSwapSound);
}

}
