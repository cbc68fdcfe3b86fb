#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "match3/specials/boosters/ICanvasBoosterScreenShadingReceiver.h"

#include <optional>

namespace Morvane::Core {
class CanvasSorter;
}

namespace Morvane::Match3 {

class BoosterScreenShadingPresenter;

/// Puts the canvas beside it under the shade, by its sorting layer.
class CanvasBoosterScreenShadingReceiver final : public Core::BaseBehaviour,
                                                 public ICanvasBoosterScreenShadingReceiver,
                                                 public Core::IInjectable,
                                                 public Core::IInitable,
                                                 public Core::IDisposable {
public:
    void OnShadingShowing() override;
    void OnShadingHidden() override;
    /// Switched off, it keeps its canvas out of the shade.
    void SetWorkingStatus(bool isWorking);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void Restore();

    Engine::Ref<BoosterScreenShadingPresenter> _shadingPresenter;
    Engine::Ref<Core::CanvasSorter> _canvasSorter;
    Core::Token _registration;
    std::optional<int> _ownSortingLayer; ///< while the canvas is in the shade
    bool _isWorking = true;
};

}
