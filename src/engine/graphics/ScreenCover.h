#pragma once

#include "engine/Component.h"

namespace Morvane::Engine {

/// Scales its object's picture up until it covers the whole window, however wide or tall that is.
class ScreenCover final : public Component {
public:
    static void Describe(TypeBuilder<ScreenCover>& type);

private:
    void OnLateUpdate() override;
};

}
