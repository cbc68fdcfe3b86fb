#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/app/scenes/SceneReference.h"

#include <vector>

namespace Morvane::Core {

/// Which game controls work while a popup is open.
class PopupSettingsMap final : public BaseScriptableObject {
public:
    struct PopupSettings {
        static void Describe(Engine::TypeBuilder<PopupSettings>& type);

        SceneReferenceRef PopupScene;
        /// Locks everything beneath the popup that its own mode does not unlock.
        bool IsPushNewContext = true;
        GameControlsModeRef ControlsMode;
    };

    static void Describe(Engine::TypeBuilder<PopupSettingsMap>& type);

    /// The default ones for a popup without an entry.
    const PopupSettings& GetSettings(const SceneReference& popupScene) const;

private:
    std::vector<PopupSettings> _popupSettings;
    PopupSettings _defaultSettings;
};

}
