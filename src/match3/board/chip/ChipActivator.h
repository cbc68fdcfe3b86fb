#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Vector.h"
#include "match3/board/views/ChipViewPart.h"

namespace Morvane::Match3 {

class ChipActivationPlayerActionProvider;
class GridZoneSystem;
class MovesSystem;

/// Lets the player set off a chip by tapping its view, which counts as a move. Sits on the view.
class ChipActivator final : public ChipViewPart, public Core::IInjectable, public Core::IDisposable {
public:
    enum class ActivationMode { SingleTap = 0, DoubleTab = 1, LongTap = 2 };

    static void Describe(Engine::TypeBuilder<ChipActivator>& type);

    using ChipViewPart::GetChip;
    int GetActivationWeight() const { return _activationWeight; }
    ActivationMode GetActivationMode() const { return _activationMode; }
    /// Does nothing while the chip moves, its cell is busy or no move is left.
    void HandleChipActivation();

    /// With the cell's grid position, before and after the chip is hit.
    Engine::Event<Engine::Vector2Int> ChipActivating;
    Engine::Event<Engine::Vector2Int> ChipActivated;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { SetRegistered(false); }
    void OnSwitchedOn() override;
    void Listen(ChipComponent& chip) override;
    void StopListening(ChipComponent&) override { SetRegistered(false); }

    Engine::Event<Engine::Ref<ChipComponent>>& GetTapEvent() const;
    /// The chip can be tapped where it is.
    bool IsUsable() const;
    void SetRegistered(bool isRegistered);
    void UpdateRegistration();

    ActivationMode _activationMode = ActivationMode::SingleTap;
    int _activationWeight = 0;

    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<ChipActivationPlayerActionProvider> _playerActionProvider;
    Engine::Ref<GridZoneSystem> _gridZoneSystem;
};

}
