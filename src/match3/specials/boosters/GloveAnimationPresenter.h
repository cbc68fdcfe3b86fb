#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "engine/animation/Clip.h"

namespace Morvane::Match3 {

class CellComponent;

/// The glove that takes a chip, carries it to its new cell and lets go.
class GloveAnimationPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<GloveAnimationPresenter>& type);

    // Both end with their clip.
    Engine::Routine PlayCaptureAnimation();
    Engine::Routine PlayDropAnimation();
    /// Travels with the chip of that cell until the drop.
    void PlayIdleAnimation(CellComponent& cell);

    Engine::Event<> AnimationIdleStarted;

private:
    void OnLateUpdate() override;

    Engine::AssetRef<Engine::Clip> _captureAnimation;
    Engine::AssetRef<Engine::Clip> _idleAnimation;
    Engine::AssetRef<Engine::Clip> _dropAnimation;

    Engine::Ref<CellComponent> _followed;
};

}
