/*
 * Finds a popup's settings by the path of its scene, and falls back to the default ones.
 */
#include "core/presentation/popups/PopupSettingsMap.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(PopupSettingsMap);

void PopupSettingsMap::PopupSettings::Describe(Engine::TypeBuilder<PopupSettings>& type)
{
    type.Field("_popupScene", &PopupSettings::PopupScene)
        .Field("_pushNewContext", &PopupSettings::IsPushNewContext)
        .Field("_controlsMode", &PopupSettings::ControlsMode);
}

void PopupSettingsMap::Describe(Engine::TypeBuilder<PopupSettingsMap>& type)
{
    type.Field("_popupSettings", &PopupSettingsMap::_popupSettings)
        .Field("_defaultSettings", &PopupSettingsMap::_defaultSettings);
}

const PopupSettingsMap::PopupSettings& PopupSettingsMap::GetSettings(const SceneReference& popupScene) const
{
    // Entries are tried in order, so the first of two for the same scene wins. One without a scene
    // is skipped.
    const auto found = std::ranges::find_if(_popupSettings, [&](const auto& each) {
        return each.PopupScene && each.PopupScene->GetScenePath() == popupScene.GetScenePath();
    });
    // Either way the caller gets a reference into this object, not a copy.
    return found == _popupSettings.end() ? _defaultSettings : *found;
}

}
