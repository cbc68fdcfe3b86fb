#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {
class Transform;
}

/// Ways between the screen, the world and the canvas on which something lies.
namespace Morvane::Core::UIUtils {

/// Points of the screen as the canvas above the rectangle sees them: in the world …
Engine::Vector2 ScreenPointToWorldPointInRectangle(const Engine::Transform& rectangle, Engine::Vector2 screenPoint);
/// … and in the rectangle's own space.
Engine::Vector2 ScreenPointToLocalPointInRectangle(const Engine::Transform& rectangle, Engine::Vector2 screenPoint);

/// Moves what lies on a canvas to where the main camera shows a place of the world. It keeps its depth.
void PlaceOver(Engine::Transform& placed, Engine::Vector3 worldPlace, Engine::Vector2 offset = {});

}
