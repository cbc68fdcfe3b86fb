/*
 * Declares the one place where chosen skins are kept between visits to a room. Decorations and
 * steps reach a state through GetState, while the save group reads and writes the whole map
 * through Sync.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/OrderedMap.h"
#include "game/rooms/decorations/DecorationState.h"

#include <memory>

namespace Morvane::Core {
class Instantiator;
class SaveGroup;
}

namespace Morvane::Game {

/// Remembers how the home is decorated.
class DecorationsManager final : public Core::BaseBehaviour,
                                 public Core::IInjectable,
                                 public Core::IInitable,
                                 public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<DecorationsManager>& type);

    // Makes the state on the first request, so a caller need not check for it. Writing to the
    // result changes what will be saved.
    DecorationState& GetState(const Engine::AssetRef<DecorationId>& decoration);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::AssetRef<DecorationsContainer> _decorationsContainer;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    // Shared pointers keep a state at its address while entries are added, so references from
    // GetState are not upset by growth of the map.
    Engine::OrderedMap<Engine::AssetRef<DecorationId>, std::shared_ptr<DecorationState>> _decorationStates;
};

}
