/*
 * Links the button on the same object to one boolean parameter of an animator. Waking subscribes
 * to the click, and each click writes the value set in content, so repeated clicks do not toggle
 * it.
 */
#include "core/blocks/animation/AnimatorBoolParamSetterButton.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/content/FieldValue.h"
#include "engine/ui/Button.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatorBoolParamSetterButton);

void AnimatorBoolParamSetterButton::Describe(Engine::TypeBuilder<AnimatorBoolParamSetterButton>& type)
{
    type.Field("_animator", &AnimatorBoolParamSetterButton::_animator)
        .Field("_paramName", &AnimatorBoolParamSetterButton::_paramName)
        .Field("_isEnable", &AnimatorBoolParamSetterButton::_isEnable);
}

void AnimatorBoolParamSetterButton::OnWake()
{
    // The button must be on this same object, as it is used without a check.
    GetObject().Get<Engine::Button>()->Clicked.Add(this, &AnimatorBoolParamSetterButton::OnClicked);
}

void AnimatorBoolParamSetterButton::OnClicked() { _animator->SetBool(_paramName, _isEnable); }

}
