/*
 * Starts things at a point of a flight that the shared base class decides on; the classes here
 * only say what a launch does to one target. Objects are switched on, clips and skeletal
 * animations are played, and effects are copied into the scene. The activator also prepares its
 * targets by switching them off beforehand.
 */
#include "core/blocks/movement/MovementSequenceLaunchers.h"

#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/skeleton/SkeletonPlayer.h"

namespace Morvane::Core {

REGISTER_TYPE(MovementSequenceActivator);
REGISTER_TYPE(MovementSequenceAnimationLauncher);
REGISTER_TYPE(MovementSequenceSkeletalAnimationLauncher);
REGISTER_TYPE(MovementSequenceEffectSpawner);

void MovementSequenceActivator::Describe(Engine::TypeBuilder<MovementSequenceActivator>& type)
{
    type.Base<MovementSequenceCompletionRatioLauncher<Engine::SceneObject>>().Field(
        "_detachTransform", &MovementSequenceActivator::_detachTransform);
}

// The base class prepares itself first; then the targets go dark, so that switching them on later
// can be seen.
void MovementSequenceActivator::InitializeVisualization()
{
    MovementSequenceCompletionRatioLauncher::InitializeVisualization();
    for (const auto& target : GetTargets())
        target->SetActive(false);
}

void MovementSequenceActivator::Launch(Engine::SceneObject& target)
{
    // Detached before it is switched on, so whatever reacts to the activation already finds the
    // object at the top of the scene.
    if (_detachTransform)
        target.SetParent(nullptr);
    target.SetActive(true);
}

void MovementSequenceAnimationLauncher::Launch(Engine::ClipPlayer& target) { target.Play(); }

void MovementSequenceSkeletalAnimationLauncher::Describe(
    Engine::TypeBuilder<MovementSequenceSkeletalAnimationLauncher>& type)
{
    type.Base<MovementSequenceCompletionRatioLauncher<Engine::SkeletonPlayer>>().Field(
        "_showAnimation", &MovementSequenceSkeletalAnimationLauncher::_showAnimation);
}

void MovementSequenceSkeletalAnimationLauncher::Launch(Engine::SkeletonPlayer& target) { target.Play(_showAnimation); }

void MovementSequenceEffectSpawner::Describe(Engine::TypeBuilder<MovementSequenceEffectSpawner>& type)
{
    type.Base<MovementSequenceCompletionRatioLauncher<Engine::SceneObject>>().Field(
        "_useTargetAsParent", &MovementSequenceEffectSpawner::_useTargetAsParent);
}

// Launch creates its copies through this instantiator, so it has to be resolved before the first
// launch.
void MovementSequenceEffectSpawner::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

// The target serves as a pattern here: each launch makes a new object from it at the place the
// flying object has reached by then.
void MovementSequenceEffectSpawner::Launch(Engine::SceneObject& effect)
{
    // The copy becomes a sibling of the flying object, not its child, and so does not travel along
    // with it.
    auto* const parent = _useTargetAsParent ? GetObject().GetParent() : nullptr;
    _instantiator->Instantiate(effect, GetTransform().GetPosition(), parent);
}

}
