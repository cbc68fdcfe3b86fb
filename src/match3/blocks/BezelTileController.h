#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/Asset.h"

#include <functional>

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

    enum class Fading { Off, Usual };

    /// Until the token goes, the frame does not follow the chip: its holder paints and erases as he likes.
    Core::Token ControlManually();
    void Paint(const CellComponent& cell, Fading fading) const;
    void Erase(const CellComponent& cell, Fading fading) const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous);
    void OnCellChanged(ChipComponent& chip, Engine::Ref<CellComponent> previous);
    void UpdatePainting(Engine::Ref<CellComponent> now, Engine::Ref<CellComponent> previous);
    void Draw(Fading fading, const std::function<void()>& change) const;

    Engine::AssetRef<BezelBrush> _brush;

    Engine::Ref<BezelSystem> _bezelSystem;
    Engine::Ref<IChipPresenter> _chipPresenter;
    bool _isManuallyControlled = false;
};

}
