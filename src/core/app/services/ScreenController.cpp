/*
 * Compares the window with a reference screen to get scale factors, a device type and camera
 * sizes. The figures come from the display's current size and from ScreenSettings, and no result
 * is stored, so each call goes by the size at that moment.
 */
#include "core/app/services/ScreenController.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/graphics/Display.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Core {

REGISTER_TYPE(ScreenSettings);
REGISTER_TYPE(ScreenController);

void ScreenSettings::Describe(Engine::TypeBuilder<ScreenSettings>& type)
{
    type.Field("_planeDistance", &ScreenSettings::PlaneDistance)
        .Field("_referenceLandscapeResolution", &ScreenSettings::ReferenceLandscapeResolution)
        .Field("_minTabletDisplayDiagonal", &ScreenSettings::MinTabletDisplayDiagonal)
        .Field("_tabletScaleFactor", &ScreenSettings::TabletScaleFactor)
        .Field("_referenceDPI", &ScreenSettings::ReferenceDpi)
        .Field("_referencePixelsPerUnit", &ScreenSettings::ReferencePPU);
}

void ScreenController::Describe(Engine::TypeBuilder<ScreenController>& type)
{
    type.Field("_screenSettings", &ScreenController::_screenSettings);
}

Engine::Vector2Int ScreenController::GetSize() const { return Engine::Display::GetSize(); }

Engine::Rect ScreenController::GetSafeArea() const { return { 0, 0, float(GetSize().X), float(GetSize().Y) }; }

float ScreenController::GetScreenSizeFactor() const
{
    // A window of 1280 by 720 against a reference height of 1080 gives about 0.67.
    return float(std::min(GetSize().X, GetSize().Y)) / float(_screenSettings->ReferenceLandscapeResolution.Y);
}

// Pixels divided by dots per inch: at the default 264, a window of 1920 by 1080 measures about
// 2203 / 264 = 8.3 inches, which is a tablet by the default limit of 7.
float ScreenController::GetDiagonal() const { return std::hypot(float(GetSize().X), float(GetSize().Y)) / GetDpi(); }

DeviceType ScreenController::GetDeviceType() const
{
    return GetDiagonal() >= _screenSettings->MinTabletDisplayDiagonal ? DeviceType::Tablet : DeviceType::Phone;
}

float ScreenController::GetZoom(Engine::Vector2Int screen) const
{
    const auto reference = _screenSettings->ReferenceLandscapeResolution;
    // Uses the shorter sides, so that turning the screen does not change the zoom.
    return float(std::min(screen.X, screen.Y)) / float(std::min(reference.X, reference.Y));
}

float ScreenController::CalculateGenericOrtho(Engine::Vector2Int screen) const
{
    // With the default settings, 1920 by 1080 has a zoom of 1 and gives 1080 / 200 = 5.4; upright,
    // the zoom is still 1 and the result is 9.6.
    return float(screen.Y) / (_screenSettings->ReferencePPU * 2 * GetZoom(screen));
}

float ScreenController::CalculateOrthographicFactor() const
{
    // With the default reference, a landscape window of any size gives about 1, and an upright one
    // of 1080 by 1920 about 1.78.
    return CalculateGenericOrtho(GetSize()) / CalculateGenericOrtho(_screenSettings->ReferenceLandscapeResolution);
}

}
