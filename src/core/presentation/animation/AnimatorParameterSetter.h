/*
 * Wraps one call on an animator in an object, so that code holding the base type can change a
 * parameter without knowing its kind. The derived class decides between SetBool, SetFloat and
 * SetTrigger. SetTo is const and receives the animator with the call, so one setter can serve
 * several animators.
 */
#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/animation/Animator.h"

namespace Morvane::Core {

/// A change of one animator parameter, kept as an asset.
class BaseAnimatorParameterSetter : public BaseScriptableObject {
public:
    virtual void SetTo(Engine::Animator& animator) const = 0;
};

class AnimatorBoolParameterSetter final : public BaseAnimatorParameterSetter {
public:
    static void Describe(Engine::TypeBuilder<AnimatorBoolParameterSetter>& type);
    void SetTo(Engine::Animator& animator) const override { animator.SetBool(_parameterName, _value); }

private:
    std::string _parameterName;
    // Starts as false, so a setter whose value was not filled in clears its parameter.
    bool _value = false;
};

class AnimatorFloatParameterSetter final : public BaseAnimatorParameterSetter {
public:
    static void Describe(Engine::TypeBuilder<AnimatorFloatParameterSetter>& type);
    void SetTo(Engine::Animator& animator) const override { animator.SetFloat(_parameterName, _value); }

private:
    std::string _parameterName;
    float _value = 0;
};

class AnimatorTriggerParameterSetter final : public BaseAnimatorParameterSetter {
public:
    static void Describe(Engine::TypeBuilder<AnimatorTriggerParameterSetter>& type);
    void SetTo(Engine::Animator& animator) const override { animator.SetTrigger(_triggerName); }

private:
    std::string _triggerName;
};

}
