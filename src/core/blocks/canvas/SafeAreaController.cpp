/*
 * Moves the lower and upper edges of a rectangle to the device's safe area before canvases render.
 * The last area applied is kept, so a frame without a change costs one comparison. Left and right
 * offsets stay as they are.
 */
#include "core/blocks/canvas/SafeAreaController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Core {

REGISTER_TYPE(SafeAreaController);

void SafeAreaController::InjectDependencies(DependencyContainer& container) { container.Resolve(_screen); }

void SafeAreaController::OnEnabled()
{
    Engine::Canvas::WillRender().Add(WhileEnabled(this), &SafeAreaController::UpdateSafeArea);
}

void SafeAreaController::UpdateSafeArea()
{
    if (!_screen || _screen->GetSafeArea() == _safeArea)
        return;
    _safeArea = _screen->GetSafeArea();
    auto* rectangle = GetTransform().As<Engine::RectTransform>();
    const auto canvas = GetObject().GetInParents<Engine::Canvas>();
    const float screenHeight = float(_screen->GetSize().Y);
    // Turns pixels into canvas units: a reference height of 1000 on 2000 pixels gives 0.5, so a
    // safe area from 100 to 1900 sets the offsets to 50 and -50.
    const float unit = canvas->GetReferenceResolution().Y / screenHeight;
    rectangle->SetOffsetMin({ rectangle->GetOffsetMin().X, _safeArea.Y * unit });
    rectangle->SetOffsetMax({ rectangle->GetOffsetMax().X, -(screenHeight - (_safeArea.Y + _safeArea.Height)) * unit });
}

}
