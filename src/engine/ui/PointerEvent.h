#pragma once

#include "engine/Vector.h"

namespace Morvane::Engine {

/// What a widget hears of a finger or the mouse. All points are those of the screen.
struct PointerEvent {
    int Pointer = 0;
    Vector2 Position;
    Vector2 Delta; ///< since the last event
    Vector2 PressPosition;
};

/// A component that reacts to pointers: to those that meet its object, or something below it without a reaction of its
/// own.
class IPointerTarget {
public:
    virtual ~IPointerTarget() = default;

    virtual void OnPointerPressed(const PointerEvent&) { }
    /// Also when the pointer has left it meanwhile, and when its press was taken away.
    virtual void OnPointerReleased(const PointerEvent&) { }
    /// Pressed and released on the same target without dragging; after the release.
    virtual void OnPointerClicked(const PointerEvent&) { }
    /// A pressed pointer has come back to the target, or has left it.
    virtual void OnPointerEntered(const PointerEvent&) { }
    virtual void OnPointerLeft(const PointerEvent&) { }
};

/// A component that can be dragged. It takes the pointer from the widget below it that was pressed.
class IDragTarget {
public:
    virtual ~IDragTarget() = default;

    virtual void OnDragBegun(const PointerEvent&) { }
    virtual void OnDragged(const PointerEvent& event) = 0;
    virtual void OnDragEnded(const PointerEvent&) { }
};

/// A component that the mouse wheel moves.
class IScrollTarget {
public:
    virtual ~IScrollTarget() = default;

    /// Upwards and to the right. A wheel turns in whole steps, a touchpad also in parts.
    virtual void OnScrolled(Vector2 steps) = 0;
};

}
