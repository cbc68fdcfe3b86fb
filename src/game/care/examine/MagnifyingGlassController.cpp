/*
 * Enlarges the things near a dragged lens and reports the nearest one while the glass is held.
 * OnUpdate does both from the list given by LookFor; the start and end of a drag switch the
 * reporting and the flight back. ShowProgress lets the owner of the list answer through the light.
 */
#include "game/care/examine/MagnifyingGlassController.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(MagnifyingGlassController);

void MagnifyingGlassController::Describe(Engine::TypeBuilder<MagnifyingGlassController>& type)
{
    type.Base<DraggedTool>()
        .Field("_view", &MagnifyingGlassController::_view)
        .Field("_lens", &MagnifyingGlassController::_lens)
        .Field("_light", &MagnifyingGlassController::_light)
        .Field("_castRadius", &MagnifyingGlassController::_castRadius)
        .Field("_lensRadius", &MagnifyingGlassController::_lensRadius)
        .Field("_magnification", &MagnifyingGlassController::_magnification)
        .Field("_returnTime", &MagnifyingGlassController::_returnTime);
}

void MagnifyingGlassController::ShowProgress(float progress)
{
    _light->SetColor(_light->GetColor().WithAlpha(std::min(progress, 1.f)));
}

void MagnifyingGlassController::OnTransformStart()
{
    _isHeld = true;
    // A flight still under way would pull the view against the finger.
    _return.Cancel();
}

void MagnifyingGlassController::OnTransformComplete()
{
    _isHeld = false;
    _return = Engine::Tweens::MoveLocally(*_view, {}, _returnTime).SetEasing(Engine::Easing::Kind::OutQuad);
}

void MagnifyingGlassController::OnUpdate()
{
    // Done before the check for holding, so things also shrink again while the glass flies back.
    for (const auto& thing : _things)
        Magnify(*thing);
    if (!_isHeld || _things.empty())
        return;
    // Copies the reference out of the list, as a listener may call LookFor and replace the list
    // during Raise.
    const auto nearest =
        *std::ranges::min_element(_things, {}, [this](const auto& thing) { return GetDistance(*thing); });
    if (GetDistance(*nearest) < _castRadius)
        Detected.Raise(*nearest);
}

float MagnifyingGlassController::GetDistance(const Engine::SceneObject& thing) const
{
    return (thing.GetTransform().GetPosition() - _lens->GetPosition()).Flat().Length();
}

void MagnifyingGlassController::Magnify(Engine::SceneObject& thing) const
{
    // Full size is reached at half the radius: with a radius of 1 and a magnification of 2, a
    // distance of 0.75 gives 0.5 and so a size of 1.5; from 1 outwards it is 1.
    const float closeness = std::clamp((1 - GetDistance(thing) / _lensRadius) * 2, 0.f, 1.f);
    const float size = Engine::Lerp(1.f, _magnification, closeness);
    thing.GetTransform().SetLocalScale({ size, size, 1 });
}

}
