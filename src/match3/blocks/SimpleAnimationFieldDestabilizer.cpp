/*
 * While enabled, stands as a destabilizer in the field stabilization system and reports the board
 * unstable from the animation's start to its stop. `_playing` links the two: IsStable reads it,
 * and TellStabilized is deferred through it.
 */
#include "match3/blocks/SimpleAnimationFieldDestabilizer.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SimpleAnimationFieldDestabilizer);

void SimpleAnimationFieldDestabilizer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_fieldStabilizationSystem);
}

void SimpleAnimationFieldDestabilizer::OnEnabled()
{
    const auto animation = GetObject().Get<Core::ISimpleAnimationPlayer>();
    animation->AnimationStarted.Add(WhileEnabled(this), &SimpleAnimationFieldDestabilizer::OnStarted);
    animation->AnimationStopped.Add(WhileEnabled(this), &SimpleAnimationFieldDestabilizer::OnStopped);
    _fieldStabilizationSystem->AddDestabilizer(*this);
}

void SimpleAnimationFieldDestabilizer::OnDisabled()
{
    // After disabling, no stop is heard that could end the hold. It is released while still
    // registered.
    _playing.Release();
    _fieldStabilizationSystem->RemoveDestabilizer(*this);
}

void SimpleAnimationFieldDestabilizer::OnStarted()
{
    // Set before telling, so that whoever then asks IsStable already gets false.
    _playing = ViewHold(*this, Core::Defer(this, &SimpleAnimationFieldDestabilizer::TellStabilized));
    TellDestabilized();
}

void SimpleAnimationFieldDestabilizer::OnStopped() { _playing.Release(); }

}
