/*
 * Converts screen points by way of the canvas found among the parents, and uses that to place
 * objects over points of the world.
 */
#include "core/presentation/widgets/UIUtils.h"

#include "engine/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Core::UIUtils {

Engine::Vector2 ScreenPointToWorldPointInRectangle(const Engine::Transform& rectangle, Engine::Vector2 screenPoint)
{
    const auto canvas = rectangle.GetObject().GetInParents<Engine::Canvas>();
    // Without a canvas the screen point itself passes for the world point.
    return canvas ? canvas->ScreenToWorld(screenPoint) : screenPoint;
}

Engine::Vector2 ScreenPointToLocalPointInRectangle(const Engine::Transform& rectangle, Engine::Vector2 screenPoint)
{
    const auto& place = rectangle.GetMatrix();
    const auto point = ScreenPointToWorldPointInRectangle(rectangle, screenPoint);
    // The rectangle's own depth completes the point, so the inverse matrix starts from its plane.
    return place.Inverse().Point({ point, place.Position.Z }).Flat();
}

void PlaceOver(Engine::Transform& placed, Engine::Vector3 worldPlace, Engine::Vector2 offset)
{
    const auto camera = Engine::Camera::GetMain();
    // Without a main camera the object stays where it is.
    if (!camera)
        return;
    const auto seen = ScreenPointToWorldPointInRectangle(placed, camera->WorldToScreen(worldPlace).Flat());
    placed.SetPosition({ seen + offset, placed.GetPosition().Z });
}

}
