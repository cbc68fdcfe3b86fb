#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BasePresenter.h"
#include "core/state/items/ICountedItemQuantity.h"
#include "game/ui/items/CountedItemViewFactoryByInstance.h"

namespace Morvane::Game {

/// Fills its place with the view that belongs to the item of a reward or price.
class CountedItemQuantityViewPanel final : public Core::BasePresenter<Core::ICountedItemQuantity>,
                                           public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CountedItemQuantityViewPanel>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void UpdateModel() override;

    Engine::AssetRef<CountedItemViewFactoryByInstance> _viewFactory;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::PresenterHub> _view;
};

}
