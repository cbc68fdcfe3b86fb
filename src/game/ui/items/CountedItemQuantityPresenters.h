#pragma once

#include "core/presentation/presenters/PresenterInitializer.h"
#include "core/presentation/presenters/PresenterProxy.h"
#include "core/state/items/CountedItem.h"
#include "core/state/items/ICountedItemQuantity.h"
#include "core/state/items/Price.h"

#include <string>

namespace Morvane::Game {

/// Names the price whose presenters stand on the object and below.
class CountedItemPricePresenterInitializer final : public Core::PresenterInitializer<Core::Price> { };

/// Writes the number of a reward or price into the label beside it.
class CountedItemQuantityCountPresenter final : public Core::BasePresenter<Core::ICountedItemQuantity> {
public:
    static void Describe(Engine::TypeBuilder<CountedItemQuantityCountPresenter>& type);

private:
    void UpdateModel() override;

    std::string _textFormat = "{0}";
};

/// Lets as many pictures of a reward fly as it counts, up to a number that can still be followed.
class CountedItemRewardMotionCountPresenter final : public Core::BasePresenter<Core::ICountedItemQuantity> {
public:
    static void Describe(Engine::TypeBuilder<CountedItemRewardMotionCountPresenter>& type);

private:
    void UpdateModel() override;

    int _mostElements = 6;
};

/// Hands the item of a reward or price to the hub beside it.
class CountedItemQuantityItemProxy final : public Core::PresenterProxy<Core::ICountedItemQuantity, Core::CountedItem> {
private:
    Engine::Ref<Core::CountedItem> GetTargetModel() const override { return GetSourceModel()->GetItem(); }
};

}
