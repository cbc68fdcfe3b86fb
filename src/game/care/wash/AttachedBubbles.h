#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "game/care/wash/BubbleShapes.h"

namespace Morvane::Game {

class SkinnedMeshHelper;

/// A cluster of foam that sticks to one place of the pet's fur.
class AttachedBubbles final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<AttachedBubbles>& type);

    void Initialize(SkinnedMeshHelper& skin, size_t vertex);
    size_t GetVertexIndex() const { return _vertexIndex; }

    /// It runs off with the water, and is gone.
    void HideBubbles() { Start(RunOff()); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnLateUpdate() override { Follow(); }

    void Follow();
    Engine::Routine RunOff();

    Engine::Ref<Core::SimpleAnimation> _simpleAnimation;
    Engine::Ref<Core::AudioSystemPlayer> _audioSystemPlayer;
    BubbleShapes _bubbles;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<SkinnedMeshHelper> _skin;
    size_t _vertexIndex = 0;
};

}
