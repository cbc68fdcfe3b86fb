/*
 * Hooks a check into the field's stabilization: one injected system supplies the moment to look,
 * the other the cells to look at. The handler is registered on enabling, so injection has to come
 * first.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/BoardOrders.h"

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class GridSystem;

/// Warns when the board has settled although an impact still waits on it.
class GridSystemStabilizationVerifier final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<GridSystemStabilizationVerifier>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void Verify();

    FieldStabilizationOrder _stabilizationOrder;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
};

}
