/*
 * Shows one end of a teleport, the way in or the way out according to a flag. Enabling and
 * disabling both go through Follow, which keeps the handlers in step with the teleport being
 * followed.
 */
#pragma once

#include "match3/presentation/BoardPartPresenter.h"

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class GridSystem;
class IChipPresenter;
class Match3Sounds;
class Teleport;

/// One end of a teleport: shows that chips go in, or that they come out.
class TeleportPresenter final : public BoardPartPresenter {
public:
    static void Describe(Engine::TypeBuilder<TeleportPresenter>& type);

    void SetTeleport(Engine::Ref<Teleport> teleport);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnDisabled() override { Follow(nullptr); }
    void OnEnabled() override { Follow(_teleport); }

    void Follow(Engine::Ref<Teleport> teleport);
    void OnChipChanged(CellComponent& cell, Engine::Ref<ChipComponent> previous);
    void Listen(const Engine::Ref<ChipComponent>& chip);
    void StopListening(const Engine::Ref<ChipComponent>& chip);
    void OnChipPassing(IChipPresenter& chip);

    std::string _teleportAnimationName = "pass";
    // Chooses the event as well as the cell. Changed while following, it would make the handler be
    // taken off the wrong event.
    bool _isReactingOnTeleportationOut = false;
    Engine::Ref<Engine::AudioSource> _passingSound;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<Match3Sounds> _sounds;
    Engine::Ref<Teleport> _teleport;
    // The one whose cells hold the handlers now; none while disabled, though _teleport stays set.
    Engine::Ref<Teleport> _followed;
};

}
