#pragma once

#include "engine/Component.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawList.h"

namespace Morvane::Engine {

/// Shows a part of the world on the game's screen, and more of it beside the screen in a wide window.
class Camera final : public Component {
public:
    static void Describe(TypeBuilder<Camera>& type);

    /// The one that shows the world: the first that was enabled.
    static Ref<Camera> GetMain();

    /// Half the height of what the screen shows, in world units. Until it is set, the whole stage fits in.
    float GetOrthographicSize() const;
    void SetOrthographicSize(float size);
    /// How much larger it shows the world; 1 at first.
    void SetZoom(float zoom);
    float GetZoom() const { return _zoom; }
    /// Grows whenever the camera has moved or shows more or less of the world, but for changes of the window.
    uint32_t GetVersion() const;

    /// Screen points are pixels from the screen's lower left corner; their depth grows away from the viewer.
    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    /// From (0, 0), the screen's lower left corner, to (1, 1).
    Vector3 ViewportToWorld(Vector3 point) const;

    ViewMatrix GetView() const;
    /// All that the window shows, in world units.
    Vector2 GetVisibleSize() const { return Vector2(Display::GetWindowSize()) * GetUnitsPerPixel(); }

    void OnFieldsChanged() override { ++_changes; }

private:
    void OnEnabled() override;
    void OnDisabled() override;

    float GetUnitsPerPixel() const { return 2 * GetOrthographicSize() / float(Display::GetSize().Y); }

    std::optional<float> _orthographicSize;
    float _zoom = 1;
    uint32_t _changes = 0; ///< of these two
};

}
