/*
 * Follows one item's count at a time, keeping the amount before its latest change.
 */
#include "game/services/analytics/PreviousAmount.h"

namespace Morvane::Game {

void PreviousAmount::Watch(Engine::Ref<Core::CountedItemInstance> item)
{
    EndListening();
    // Null ends the watching but leaves the last amount for Get.
    if (!item)
        return;
    _amount = item->GetCount();
    item->CountChanged.Add(this, &PreviousAmount::OnCountChanged);
}

}
