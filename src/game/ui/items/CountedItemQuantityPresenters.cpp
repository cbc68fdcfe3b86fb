#include "game/ui/items/CountedItemQuantityPresenters.h"

#include "engine/FormatText.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(CountedItemPricePresenterInitializer);
REGISTER_TYPE(CountedItemQuantityCountPresenter);
REGISTER_TYPE(CountedItemQuantityItemProxy);

void CountedItemQuantityCountPresenter::Describe(Engine::TypeBuilder<CountedItemQuantityCountPresenter>& type)
{
    type.Field("_textFormat", &CountedItemQuantityCountPresenter::_textFormat);
}

void CountedItemQuantityCountPresenter::UpdateModel()
{
    GetObject().Get<Engine::TextLabel>()->SetText(Engine::FormatText(_textFormat, GetSourceModel()->GetCount()));
}

}
