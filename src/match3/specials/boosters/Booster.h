/*
 * Adds a description and an unlock notification icon to a counted item and offers them through two
 * provider interfaces. Both values are only read here.
 */
#pragma once

#include "core/state/items/CountedItem.h"
#include "core/state/items/IDescriptionProvider.h"
#include "core/state/items/IUnlockNotificationIconProvider.h"

namespace Morvane::Match3 {

/// A booster as the player owns it.
class Booster : public Core::CountedItem,
                public Core::IDescriptionProvider,
                public Core::IUnlockNotificationIconProvider {
public:
    static void Describe(Engine::TypeBuilder<Booster>& type);

    // Returns the stored id as it is; a caller who wants to show the text must look it up.
    std::string GetDescription() const override { return _description; }
    const Engine::AssetRef<Engine::Picture>& GetUnlockNotificationIcon() const override
    {
        return _unlockNotificationIcon;
    }

private:
    std::string _description; ///< the id of a text
    Engine::AssetRef<Engine::Picture> _unlockNotificationIcon;
};

}
