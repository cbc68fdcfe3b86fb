#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Routine.h"
#include "engine/Vector.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/board/views/ViewHold.h"

namespace Morvane::Core {
class MovementSequence;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;

/// Something that a blocker has set free, on its way to its goal on the screen. The board does not settle before it has
/// landed.
class ProjectileComponent final : public Core::BaseBehaviour,
                                  public IFieldDestabilizer,
                                  public Core::IInjectable,
                                  public Core::IInitable,
                                  public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ProjectileComponent>& type);

    /// Plays its clip, flies to the place in the world, and is gone. The landing waits for it.
    void StartSequence(Engine::Vector3 target, const Core::Hold& landing);

    bool IsStable() const override { return !_landing; }
    std::string GetDebugStateDescription() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    Engine::Routine Fly(Engine::Vector3 target);
    void OnLanded();

    Engine::Ref<Core::MovementSequence> _movementSequence;
    bool _waitForAnimationEnd = true;

    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::RoutineHandle _flight;
    ViewHold _landing;
};

}
