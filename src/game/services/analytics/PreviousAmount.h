#pragma once

#include "core/state/items/CountedItemInstance.h"

namespace Morvane::Game {

/// An item's count before it last changed: what the player had when he decided to buy.
class PreviousAmount final : public Engine::Object {
public:
    void Watch(Engine::Ref<Core::CountedItemInstance> item);
    int Get() const { return _amount; }

private:
    void OnCountChanged(int, int previous) { _amount = previous; }

    int _amount = 0;
};

}
