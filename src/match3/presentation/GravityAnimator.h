#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/SimpleAnimationType.h"
#include "engine/Routine.h"

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class GravitySystem;
class GridAnimator;
class GridSystem;

/// On boards where not all chips fall down, shows which way they do: arrows run over the board once it has appeared,
/// and again whenever nothing has moved for a while.
class GravityAnimator final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<GravityAnimator>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnGridAnimated(Core::SimpleAnimationType type);
    bool IsNeeded() const;
    Engine::Routine Remind();
    bool IsResting() const;

    float _gravityAnimationDelta = 0.05f; ///< between two steps of the wave
    float _gravityAnimationDelay = 10;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<GridAnimator> _gridAnimator;
    Engine::Ref<GravitySystem> _gravitySystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
};

}
