/*
 * Interface for handing out a picture asset by reference; the implementer must keep it alive.
 */
#pragma once

#include "engine/graphics/Picture.h"

namespace Morvane::Core {

class IUnlockNotificationIconProvider {
public:
    virtual ~IUnlockNotificationIconProvider() = default;
    virtual const Engine::AssetRef<Engine::Picture>& GetUnlockNotificationIcon() const = 0;
};

}
