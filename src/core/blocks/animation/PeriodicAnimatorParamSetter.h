#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/AnimatorParameterSetter.h"

#include <vector>

namespace Morvane::Core {

/// Sets animator parameters again and again, so that something idle stirs from time to time.
class PeriodicAnimatorParamSetter final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PeriodicAnimatorParamSetter>& type);

private:
    void OnEnabled() override { _running = Start(Run()); }
    void OnDisabled() override { Stop(_running); }

    Engine::Routine Run();

    Engine::Ref<Engine::Animator> _animator;
    std::vector<Engine::AssetRef<BaseAnimatorParameterSetter>> _animatorParameterSetters;
    Engine::Vector2Int _repeatTimeInterval; ///< whole seconds; the second number is never reached

    Engine::RoutineHandle _running;
};

}
