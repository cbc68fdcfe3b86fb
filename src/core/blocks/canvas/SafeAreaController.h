#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/services/ScreenController.h"
#include "engine/Rect.h"

namespace Morvane::Core {

/// Keeps its rectangle out of the device's borders above and below.
class SafeAreaController final : public BaseBehaviour, public IInjectable {
private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;
    void UpdateSafeArea();

    Engine::AssetRef<ScreenController> _screen;
    Engine::Rect _safeArea; ///< as applied last
};

}
