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

/// Sees to it that the player has some of an item, for a tutorial that needs it. The counters follow.
class BaseSetCountedItemAction : public Engine::FsmStep, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BaseSetCountedItemAction>& type);

protected:
    virtual bool ShouldChange(int count, int target) const = 0;

private:
    void InjectDependencies(Core::DependencyContainer& container) final;
    void OnEnter() final;

    Engine::AssetRef<Core::CountedItem> _countedItem;
    int _targetValue = 0;

    Engine::Ref<Core::CountedItemInstanceContainer> _countedItems;
};

/// Whatever he had before.
class SetCountedItemAction final : public BaseSetCountedItemAction {
private:
    bool ShouldChange(int, int) const override { return true; }
};

/// Only when he has none.
class DefaultSetCountedItemAction final : public BaseSetCountedItemAction {
private:
    bool ShouldChange(int count, int target) const override { return count == 0 && target > 0; }
};

}
