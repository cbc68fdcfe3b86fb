#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/movement/MovementSequenceVisualization.h"

namespace Morvane::Engine {
class ClipPlayer;
class SkeletonPlayer;
}

namespace Morvane::Core {

class Instantiator;

/// Switches objects on when a flight has come far enough; until then they are off.
class MovementSequenceActivator final : public MovementSequenceCompletionRatioLauncher<Engine::SceneObject> {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceActivator>& type);

private:
    void InitializeVisualization() override;
    void Launch(Engine::SceneObject& target) override;

    bool _detachTransform = false; ///< they stay behind, at the top of the scene
};

/// Plays the default clips of some players.
class MovementSequenceAnimationLauncher final : public MovementSequenceCompletionRatioLauncher<Engine::ClipPlayer> {
private:
    void Launch(Engine::ClipPlayer& target) override;
};

/// Plays a clip of some figures.
class MovementSequenceSkeletalAnimationLauncher final
    : public MovementSequenceCompletionRatioLauncher<Engine::SkeletonPlayer> {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceSkeletalAnimationLauncher>& type);

private:
    void Launch(Engine::SkeletonPlayer& target) override;

    std::string _showAnimation;
};

/// Leaves effects where it is.
class MovementSequenceEffectSpawner final : public MovementSequenceCompletionRatioLauncher<Engine::SceneObject>,
                                            public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceEffectSpawner>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Launch(Engine::SceneObject& effect) override;

    bool _useTargetAsParent = false; ///< they go below the object's own parent

    Engine::Ref<Instantiator> _instantiator;
};

}
