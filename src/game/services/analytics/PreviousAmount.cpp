#include "game/services/analytics/PreviousAmount.h"

namespace Morvane::Game {

void PreviousAmount::Watch(Engine::Ref<Core::CountedItemInstance> item)
{
    if (_item)
        _item->CountChanged.Remove(this, &PreviousAmount::OnCountChanged);
    _item = std::move(item);
    if (!_item)
        return;
    _amount = _item->GetCount();
    _item->CountChanged.Add(this, &PreviousAmount::OnCountChanged);
}

}
