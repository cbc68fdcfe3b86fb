#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BaseViewPresenter.h"
#include "core/presentation/presenters/PresenterFilter.h"
#include "core/presentation/presenters/PresenterInitializer.h"
#include "core/presentation/presenters/ViewFactory.h"
#include "core/state/items/CountedItem.h"

namespace Morvane::Core {
class LocalizationSystem;
}

namespace Morvane::Game {

/// Names the item whose presenters stand on the object and below.
class CountedItemPresenterInitializer final : public Core::PresenterInitializer<Core::CountedItem> { };

/// Lets one item through to the presenters below, or any when none is named.
class CountedItemPresenterFilter final : public Core::PresenterFilter<Core::CountedItem> {
public:
    static void Describe(Engine::TypeBuilder<CountedItemPresenterFilter>& type);

private:
    Engine::Ref<Core::CountedItem> GetFilteredModel() const override { return _item; }

    Engine::AssetRef<Core::CountedItem> _item;
};

/// Chooses how each kind of item is shown.
class CountedItemPresenterFactory final : public Core::ViewFactory<Core::CountedItem> { };

/// Gives the image beside it the item's icon.
class CountedItemIconImagePresenter final : public Core::BaseViewPresenter<Core::CountedItem> {
private:
    void UpdateModel() override;
};

/// Writes the item's name into the label beside it.
class CountedItemNamePresenter final : public Core::BasePresenter<Core::CountedItem>, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnModelAttached() override;
    void UpdateModel() override;

    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
};

}
