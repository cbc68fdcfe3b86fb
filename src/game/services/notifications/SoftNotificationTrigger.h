#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/scenes/SceneReference.h"

namespace Morvane::Game {

/// An occasion to ask the player whether he wants to be called back.
class SoftNotificationTrigger final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<SoftNotificationTrigger>& type);

    const Core::SceneReferenceRef& GetSoftNotificationsPopup() const { return _softNotificationsPopup; }

private:
    Core::SceneReferenceRef _softNotificationsPopup;
};

}
