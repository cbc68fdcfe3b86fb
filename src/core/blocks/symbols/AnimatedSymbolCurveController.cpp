/*
 * Moves a symbol from where it stands to a pose read from curves at its place in the text. Show
 * and Hide pass their data to Begin, which replaces the running routine. MakeTransform then
 * advances once per frame until Duration has passed.
 */
#include "core/blocks/symbols/AnimatedSymbolCurveController.h"

#include "core/presentation/symbols/AnimatedSymbol.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(AnimatedSymbolCurveController);

void AnimatedSymbolCurveController::Curve3::Describe(Engine::TypeBuilder<Curve3>& type)
{
    type.Field("X", &Curve3::X).Field("Y", &Curve3::Y).Field("Z", &Curve3::Z);
}

Engine::Vector3 AnimatedSymbolCurveController::Curve3::Evaluate(float time) const
{
    return { X.Evaluate(time), Y.Evaluate(time), Z.Evaluate(time) };
}

void AnimatedSymbolCurveController::TransformData::Describe(Engine::TypeBuilder<TransformData>& type)
{
    type.Field("IsActive", &TransformData::IsActive)
        .Field("Position", &TransformData::Position)
        .Field("Rotation", &TransformData::Rotation)
        .Field("PositioningProcess", &TransformData::PositioningProcess)
        .Field("RotatingProcess", &TransformData::RotatingProcess)
        .Field("Duration", &TransformData::Duration);
}

void AnimatedSymbolCurveController::Describe(Engine::TypeBuilder<AnimatedSymbolCurveController>& type)
{
    type.Field("_showData", &AnimatedSymbolCurveController::_showData)
        .Field("_hideData", &AnimatedSymbolCurveController::_hideData);
}

void AnimatedSymbolCurveController::Begin(const TransformData& data)
{
    // The old routine ends even if the new data is inactive; two running at once would both write
    // the position and rotation.
    Stop(_transform);
    if (data.IsActive)
        _transform = Start(MakeTransform(data));
}

// Takes the data by value, so the coroutine has its own copy through all its frames.
Engine::Routine AnimatedSymbolCurveController::MakeTransform(TransformData data)
{
    auto& place = GetTransform();
    const float inText = GetObject().Get<AnimatedSymbol>()->GetPlaceInText();
    // The start is read from the symbol itself, so a move that interrupts another continues from
    // the pose reached so far.
    const auto fromPosition = place.GetLocalPosition();
    const auto fromRotation = place.GetLocalRotation();
    const auto toPosition = data.Position.Evaluate(inText);
    const auto toRotation = Engine::Quaternion::FromEuler(data.Rotation.Evaluate(inText));
    // A duration of 0 skips the loop, and with it the division, and goes straight to the target.
    for (float elapsed = 0; elapsed < data.Duration; elapsed += co_await Engine::NextFrame()) {
        const float part = elapsed / data.Duration;
        const float moved = std::clamp(data.PositioningProcess.Evaluate(part), 0.f, 1.f);
        const float turned = std::clamp(data.RotatingProcess.Evaluate(part), 0.f, 1.f);
        place.SetLocalPosition(fromPosition + (toPosition - fromPosition) * moved);
        place.SetLocalRotation(Engine::Slerp(fromRotation, toRotation, turned));
    }
    // The last frame in the loop has a part below 1, so the exact target is set here.
    place.SetLocalPosition(toPosition);
    place.SetLocalRotation(toRotation);
}

}
