/*
 * Sets up its canvas from the screen's settings whenever it is enabled, and then has it sorted.
 * Mode, camera, distance and reference resolution are written together, so a repeated call simply
 * sets them again.
 */
#include "core/blocks/canvas/CanvasController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CanvasController);

void CanvasController::Describe(Engine::TypeBuilder<CanvasController>& type)
{
    type.Base<CanvasSorter>()
        .Field("_renderMode", &CanvasController::_renderMode)
        .Field("_forcedScalingType", &CanvasController::_forcedScalingType);
}

void CanvasController::InjectDependencies(DependencyContainer& container) { container.Resolve(_screen); }

void CanvasController::OnEnabled()
{
    UpdateCanvas();
    UpdateCanvasSorting();
}

void CanvasController::UpdateCanvas()
{
    // Until the screen is injected there are no settings to apply.
    if (!_screen)
        return;
    auto& canvas = *GetCanvas();
    const auto& settings = _screen->GetSettings();
    canvas.SetMode(_renderMode);
    // An overlay is drawn without a camera; the other modes get the main one.
    canvas.SetCamera(_renderMode == Engine::CanvasMode::Overlay ? nullptr : Engine::Camera::GetMain());
    canvas.SetPlaneDistance(settings.PlaneDistance);

    const auto landscape = settings.ReferenceLandscapeResolution;
    // Mirrors the factor around 1: 1.2 gives 0.8.
    const float scale = IsScaledForTablet() ? 2 - settings.TabletScaleFactor : 1;
    // The sides of the landscape resolution are swapped for portrait, and only the width is
    // scaled: 2360 by 1640 at 0.8 becomes 1312 by 2360.
    canvas.SetReferenceResolution({ scale * float(landscape.Y), float(landscape.X) });
}

bool CanvasController::IsScaledForTablet() const
{
    // The screen is asked only when nothing is forced; any other forced type counts as no tablet.
    return _forcedScalingType == ForcedScalingType::ForceTablet ||
        (_forcedScalingType == ForcedScalingType::None && _screen->IsTablet());
}

}
