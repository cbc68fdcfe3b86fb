#pragma once

#include "engine/Component.h"

namespace Morvane::Engine {

/// Covers the window, however wide or tall that is. A picture in the world is as high as the window, and goes on as in
/// a mirror on both sides; a rectangle on a canvas only becomes as wide.
class ScreenCover final : public Component {
public:
    static void Describe(TypeBuilder<ScreenCover>& type);

private:
    void OnLateUpdate() override;
};

}
