/*
 * Declares a behaviour that links a view's chip to the frame system. It has handlers for another
 * chip in the view and for another cell of the chip, and one painting method that takes the new
 * cell together with the previous one.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"

namespace Morvane::Match3 {

class BezelBrush;
class BezelSystem;
class CellComponent;
class ChipComponent;
class IChipPresenter;

/// Keeps a frame around the cell in which its view's chip stands.
class BezelTileController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BezelTileController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous);
    void OnCellChanged(ChipComponent& chip, Engine::Ref<CellComponent> previous);
    void UpdatePainting(Engine::Ref<CellComponent> now, Engine::Ref<CellComponent> previous);

    // Chooses the look and also the map, since BezelSystem finds its maps by brush.
    Engine::AssetRef<BezelBrush> _brush;

    Engine::Ref<BezelSystem> _bezelSystem;
    Engine::Ref<IChipPresenter> _chipPresenter;
};

}
