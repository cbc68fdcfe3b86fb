/*
 * Ties three stages of a glove's punch to three sounds. It subscribes once on waking and from then
 * on only reacts to the events of the animation presenter on the same object.
 */
#include "match3/specials/boosters/BoxGloveSoundsPresenter.h"

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/specials/boosters/BoxGloveAnimationPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BoxGloveSoundsPresenter);

void BoxGloveSoundsPresenter::Describe(Engine::TypeBuilder<BoxGloveSoundsPresenter>& type)
{
    type.Field("_boxGloveOnSound", &BoxGloveSoundsPresenter::_boxGloveOnSound)
        .Field("_boxGloveHitSound", &BoxGloveSoundsPresenter::_boxGloveHitSound)
        .Field("_boxGloveOffSound", &BoxGloveSoundsPresenter::_boxGloveOffSound);
}

void BoxGloveSoundsPresenter::OnWake()
{
    // Both components must sit on one object, for the result is used unchecked.
    const auto glove = GetObject().Get<BoxGloveAnimationPresenter>();
    glove->AnimationOnStarted.Add(this, &BoxGloveSoundsPresenter::OnStarted);
    glove->AnimationHitStarted.Add(this, &BoxGloveSoundsPresenter::OnHit);
    glove->AnimationOffStarted.Add(this, &BoxGloveSoundsPresenter::OnDrawnBack);
}

void BoxGloveSoundsPresenter::Play(const Sound& sound) const
{
    // A sound left unset is skipped, so a glove may be silent at a stage.
    if (sound)
        GetObject().Get<Core::AudioSystemPlayer>()->Play(sound);
}

}
