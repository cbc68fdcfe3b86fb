/*
 * Stands in the target cell and leads back from there to the teleport, so that a view at the exit
 * can reach it. Its cell comes from the level's state, while the link is set by the teleport once
 * the level is built.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "match3/levels/ILevelComponentSynchronizable.h"
#include "match3/mechanics/ways/Teleport.h"

namespace Morvane::Match3 {

class CellComponent;
class GridSystem;
class Teleport;

/// Marks the cell in which a teleport comes out.
class TeleportOut final : public Core::BaseBehaviour, public ILevelComponentSynchronizable, public Core::IInjectable {
public:
    // None until Teleport::OnLevelBuilt has set it.
    const Engine::Ref<Teleport>& GetTeleportIn() const { return _teleportIn; }
    void SetTeleportIn(Teleport& teleport) { _teleportIn = teleport; }

    std::string GetUniqueName() const override { return "TeleportOut"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Vector2Int _gridPosition;
    Engine::Ref<CellComponent> _cell;
    Engine::Ref<Teleport> _teleportIn;
};

}
