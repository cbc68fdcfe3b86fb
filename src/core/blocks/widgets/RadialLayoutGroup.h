#pragma once

#include "engine/ui/LayoutGroup.h"

namespace Morvane::Core {

/// Places its children on a circle as large as its rectangle allows.
class RadialLayoutGroup final : public Engine::LayoutGroup {
public:
    static void Describe(Engine::TypeBuilder<RadialLayoutGroup>& type);

    void SetAngles(float start, float max);

    void Arrange(Engine::Axis axis) override;
    Engine::LayoutSize GetLayoutSize(Engine::Axis) const override { return {}; }

private:
    // In degrees.
    float _startAngle = 0; ///< from the right
    float _maxAngle = 360; ///< shared by all
    bool _handleElementRotation = true;
    Engine::Vector3 _elementRotation { 0, 0, -90 }; ///< how they stand on the circle
    bool _isClockwise = true;
};

}
