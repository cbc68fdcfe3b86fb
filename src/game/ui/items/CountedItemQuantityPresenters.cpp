/*
 * Presents the count of a reward or price in two ways: as formatted text in a label and as the
 * number of elements in a group motion. Both read the count anew on each UpdateModel.
 */
#include "game/ui/items/CountedItemQuantityPresenters.h"

#include "core/presentation/movement/GroupMotionAnimator.h"
#include "engine/FormatText.h"
#include "engine/graphics/TextLabel.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(CountedItemPricePresenterInitializer);
REGISTER_TYPE(CountedItemQuantityCountPresenter);
REGISTER_TYPE(CountedItemRewardMotionCountPresenter);
REGISTER_TYPE(CountedItemQuantityItemProxy);

void CountedItemQuantityCountPresenter::Describe(Engine::TypeBuilder<CountedItemQuantityCountPresenter>& type)
{
    type.Field("_textFormat", &CountedItemQuantityCountPresenter::_textFormat);
}

void CountedItemQuantityCountPresenter::UpdateModel()
{
    // A format of "x{0}" turns a count of 3 into "x3".
    GetObject().Get<Engine::TextLabel>()->SetText(Engine::FormatText(_textFormat, GetSourceModel()->GetCount()));
}

void CountedItemRewardMotionCountPresenter::Describe(Engine::TypeBuilder<CountedItemRewardMotionCountPresenter>& type)
{
    type.Field("_mostElements", &CountedItemRewardMotionCountPresenter::_mostElements);
}

void CountedItemRewardMotionCountPresenter::UpdateModel()
{
    // With the limit at 6, a count of 4 gives 4 elements and a count of 250 gives 6; the count
    // itself stays unchanged.
    GetObject().Get<Core::GroupMotionAnimator>()->SetElementsAmount(
        std::min(GetSourceModel()->GetCount(), _mostElements));
}

}
