#pragma once

#include "core/app/di/IInjectable.h"
#include "core/state/items/CountedItem.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Core {
class CountedItemInstanceContainer;
}

namespace Morvane::Game {

/// Gives the player some of an item, as far as there is room.
class GiveCountedItemStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<GiveCountedItemStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<Core::CountedItem> _item;
    int _count = 0;

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItems;
};

/// Gives the player as many of an item as he can have.
class MaximizeCountedItemStateAction final : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<MaximizeCountedItemStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;

    Engine::AssetRef<Core::CountedItem> _item;

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItems;
};

}
