#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/presentation/animation/SimpleAnimationType.h"
#include "engine/Curve.h"
#include "engine/Easing.h"
#include "engine/Vector.h"
#include "match3/board/views/ViewHold.h"

#include <vector>

namespace Morvane::Core {
class MovementSequence;
}
namespace Morvane::Engine {
class RectTransform;
class SpriteRenderer;
}

namespace Morvane::Match3 {

class GridAnimator;

/// The view of a hidden object: lies below the grass with the board, and flies to its goal when it was found.
class HiddenObjectPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<HiddenObjectPresenter>& type);

    /// Something of it can be seen. Until then it would show between the underlays.
    void Reveal();
    /// Shows itself, flies to the target and shrinks to its size. Lets go when it has landed.
    void StartSequence(const Engine::RectTransform& target, const Core::Hold& landing);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    void OnGridAnimationStarting(Core::SimpleAnimationType type);
    Engine::Routine Fly(Engine::Ref<const Engine::RectTransform> target, ViewHold landing);
    void OnFlightUpdated(Core::MovementSequence&, float part);
    float FindFinalScale(const Engine::RectTransform& target) const;

    Engine::Ref<Engine::SpriteRenderer> _renderer;
    std::vector<Engine::Ref<Engine::SceneObject>> _effectSpawnPoints; ///< switched on when it is found
    Engine::Ref<Engine::SceneObject> _flyingEffect; ///< and this one when it flies
    int _consumptionLayer = 0;
    Engine::Easing _scaleEasing;

    Engine::Ref<GridAnimator> _gridAnimator;
    float _finalScale = 1;
};

}
