#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {
class Gesture;
class LayoutElement;
class RectTransform;
class SceneObject;
class ScrollView;
}

/// Small services for what players see and touch.
namespace Morvane::Core::InterfaceUtils {

/// The rectangle hangs in the middle of its parent's from now on.
void SetAnchorsToCenter(Engine::RectTransform& rectangle);

/// All that the one asks of its layout, the other asks too.
void CopyValues(const Engine::LayoutElement& from, Engine::LayoutElement& to);

/// Scrolls sideways until that place of the content stands at the left edge, or as near as the content reaches.
void SnapTo(Engine::ScrollView& view, Engine::Vector2 place);

/// The gesture's finger goes over to the gestures of another object, as if it had just touched that. Nothing happens
/// while only certain objects can be touched.
void TryCancelGesture(Engine::Gesture& gesture, Engine::SceneObject& heir);

}
