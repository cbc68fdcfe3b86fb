#pragma once

#include "core/presentation/symbols/AnimatedSymbolController.h"
#include "engine/Curve.h"
#include "engine/Routine.h"
#include "engine/Vector.h"

namespace Morvane::Core {

/// Moves and turns a symbol to where curves over its place in the text say, so that the whole text makes a wave or a
/// fan.
class AnimatedSymbolCurveController final : public AnimatedSymbolController {
public:
    struct Curve3 {
        static void Describe(Engine::TypeBuilder<Curve3>& type);
        Engine::Vector3 Evaluate(float time) const;

        Engine::Curve X;
        Engine::Curve Y;
        Engine::Curve Z;
    };
    struct TransformData {
        static void Describe(Engine::TypeBuilder<TransformData>& type);

        bool IsActive = false;
        Curve3 Position;
        Curve3 Rotation; ///< degrees about the axes
        Engine::Curve PositioningProcess; ///< from 0 to 1
        Engine::Curve RotatingProcess;
        float Duration = 0;
    };

    static void Describe(Engine::TypeBuilder<AnimatedSymbolCurveController>& type);

    float GetShowDuration() const override { return _showData.Duration; }
    float GetHideDuration() const override { return _hideData.Duration; }
    void Show() override { Begin(_showData); }
    void Hide() override { Begin(_hideData); }

private:
    void Begin(const TransformData& data);
    Engine::Routine MakeTransform(TransformData data);

    TransformData _showData;
    TransformData _hideData;
    Engine::RoutineHandle _transform;
};

}
