#pragma once

#include "engine/Handler.h"
#include "engine/Ref.h"

namespace Morvane::Core {

class CountedItem;

/// Shows one item's count on the screen.
class ICountedItemUI {
public:
    virtual ~ICountedItemUI() = default;
    virtual void Show(Engine::Handler<> shownCallback) = 0;
    virtual void Hide(Engine::Handler<> hiddenCallback) = 0;
};

/// Knows which widget shows which item.
class ICountedItemUIContainer {
public:
    virtual ~ICountedItemUIContainer() = default;
    virtual void RegisterItemUI(const CountedItem& item, Engine::Ref<ICountedItemUI> ui) = 0;
    virtual void UnRegisterItemUI(const CountedItem& item) = 0;
    virtual Engine::Ref<ICountedItemUI> GetItemUI(const CountedItem& item) const = 0;
};

}
