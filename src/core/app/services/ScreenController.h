#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/Rect.h"

namespace Morvane::Core {

enum class DeviceType { Phone = 0, Tablet = 1 };

/// For which screen the game was drawn.
class ScreenSettings final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<ScreenSettings>& type);

    float PlaneDistance = 10;
    Engine::Vector2Int ReferenceLandscapeResolution { 1920, 1080 };
    float MinTabletDisplayDiagonal = 7; ///< inches
    float TabletScaleFactor = 1;
    int ReferenceDpi = 264;
    float ReferencePPU = 100;
};

/// How the game's screen compares with the one that it was drawn for.
class ScreenController final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<ScreenController>& type);

    const ScreenSettings& GetSettings() const { return *_screenSettings; }
    Engine::Vector2Int GetSize() const;
    Engine::Rect GetSafeArea() const;
    /// A window does not tell its density: it counts as the reference.
    float GetDpi() const { return float(_screenSettings->ReferenceDpi); }

    float GetScreenSizeFactor() const;
    float GetDiagonal() const; ///< in inches
    DeviceType GetDeviceType() const;
    bool IsTablet() const { return GetDeviceType() == DeviceType::Tablet; }

    float GetZoom(Engine::Vector2Int screen) const;
    /// Half the height that an orthographic camera must show.
    float CalculateGenericOrtho(Engine::Vector2Int screen) const;
    float CalculateOrthographicFactor() const;

private:
    Engine::AssetRef<ScreenSettings> _screenSettings;
};

}
