/*
 * Shows the hammer and starts its clip when the component is enabled, and hides it when disabled.
 * One named event of the clip is passed on as Struck. The owner polls IsPlaying to learn when it
 * can disable the component again.
 */
#include "match3/specials/boosters/HammerAnimator.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HammerAnimator);

void HammerAnimator::Describe(Engine::TypeBuilder<HammerAnimator>& type)
{
    type.Field("_animation", &HammerAnimator::_animation)
        .Field("_body", &HammerAnimator::_body)
        .Field("_strikeAnimationEventName", &HammerAnimator::_strikeAnimationEventName)
        .Operation("OnAnimationEventOccurred", &HammerAnimator::OnAnimationEventOccurred);
}

void HammerAnimator::OnEnabled()
{
    // Comes first because it also enables the clip player that the next line starts.
    SetVisible(true);
    _animation->Play();
}

void HammerAnimator::SetVisible(bool isVisible)
{
    _animation->SetEnabled(isVisible);
    _body->SetActive(isVisible);
}

bool HammerAnimator::IsPlaying() const { return _animation->IsPlaying(); }

void HammerAnimator::OnAnimationEventOccurred(std::string name)
{
    // The clip may send events with other names; they are ignored.
    if (name == _strikeAnimationEventName)
        Struck.Raise();
}

}
