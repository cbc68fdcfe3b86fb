#pragma once

#include "engine/graphics/DrawPart.h"

namespace Morvane::Engine {

/// Fades everything below it on its canvas, and switches it off for pointers.
class CanvasGroup final : public DrawPart {
public:
    static void Describe(TypeBuilder<CanvasGroup>& type);

    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }

    /// Widgets below it react to the player.
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    /// From the one to the other, widgets below it don't react either, though they cover what lies behind.
    void BeginLeaving() { ++_leavings; }
    void EndLeaving() { --_leavings; }
    /// Whether all groups from the object upwards let widgets react.
    static bool AllowsInteraction(const SceneObject& object);

    /// Pointers meet what is below it; else they pass through.
    bool IsTouchable() const { return _isTouchable; }
    void SetTouchable(bool isTouchable) { _isTouchable = isTouchable; }

    Kind GetKind() const override { return Kind::CanvasGroup; }

private:
    float _alpha = 1;
    bool _isInteractable = true;
    bool _isTouchable = true;
    int _leavings = 0;
};

}
