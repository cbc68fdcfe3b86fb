#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class Renderer;
}

namespace Morvane::Match3 {

class GridZoneSystem;

/// Cuts renderers off at the border of the zone in play, as long as they belong to the board. What has left the board
/// shows everywhere.
class ViewDetachedMaterialProvider : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ViewDetachedMaterialProvider>& type);

    /// Takes the present factor, and no later one.
    void AddRenderer(Engine::Renderer& renderer);
    void RemoveRenderer(const Engine::Renderer& renderer);
    /// 1 on the board, 0 off it. Without zones there is nothing to cut off.
    void SetZoneClippingFactor(float factor);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

private:
    void OnEnabled() override { SetZoneClippingFactor(1); }
    void WriteToAll() const;

    std::string _zoneClippingFactorName = "_ZoneClippingFactor";
    std::vector<Engine::Ref<Engine::Renderer>> _renderers;

    Engine::Ref<GridZoneSystem> _gridZoneSystem;
    std::vector<Engine::Ref<Engine::Renderer>> _addedRenderers;
    float _currentFactor = 0;
};

}
