#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/ui/Image.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class GridZoneSystem;

/// A dot for each board of the level, filled for those that the player has reached. One board needs none.
class ZoneDots final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ZoneDots>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void Update();

    Engine::Ref<Engine::Image> _dot;
    Engine::AssetRef<Engine::Picture> _reached;

    Engine::Ref<GridZoneSystem> _zones;
    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Engine::Ref<Engine::Image>> _dots;
};

}
