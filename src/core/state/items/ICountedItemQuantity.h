/*
 * Lets code read an item and an amount together without knowing what carries them.
 */
#pragma once

#include "engine/Asset.h"

namespace Morvane::Core {

class CountedItem;

/// So many of one item.
class ICountedItemQuantity {
public:
    virtual ~ICountedItemQuantity() = default;
    virtual int GetCount() const = 0;
    virtual const Engine::AssetRef<CountedItem>& GetItem() const = 0;
};

}
