/*
 * Shows and hides the sprite of a hidden object and runs its flight to the goal. The sprite is off
 * from waking until Reveal, and goes off again when the grid starts to hide. StartSequence hands
 * the hold to the routine Fly, which plays a clip, moves the object while OnFlightUpdated scales
 * it, and then lets go.
 */
#include "match3/mechanics/layers/HiddenObjectPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/movement/MovementSequence.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/RectTransform.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/presentation/ViewDetachedMaterialProvider.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectPresenter);

void HiddenObjectPresenter::Describe(Engine::TypeBuilder<HiddenObjectPresenter>& type)
{
    type.Field("_renderer", &HiddenObjectPresenter::_renderer)
        .Field("_effectSpawnPoints", &HiddenObjectPresenter::_effectSpawnPoints)
        .Field("_flyingEffect", &HiddenObjectPresenter::_flyingEffect)
        .Field("_consumptionLayer", &HiddenObjectPresenter::_consumptionLayer)
        .Field("_scaleEasing", &HiddenObjectPresenter::_scaleEasing);
}

void HiddenObjectPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridAnimator);
}

void HiddenObjectPresenter::OnWake()
{
    _gridAnimator->AnimationStarting.Add(this, &HiddenObjectPresenter::OnGridAnimationStarting);
    _renderer->GetObject().SetActive(false);
}

void HiddenObjectPresenter::OnGridAnimationStarting(Core::SimpleAnimationType type)
{
    if (type == Core::SimpleAnimationType::Hide)
        _renderer->GetObject().SetActive(false);
}

void HiddenObjectPresenter::Reveal() { _renderer->GetObject().SetActive(true); }

void HiddenObjectPresenter::StartSequence(const Engine::RectTransform& target, const Core::Hold& landing)
{
    // The hold is passed by value, so it lives in the routine through all its waits.
    Start(Fly(target, ViewHold(*this, landing)));
}

Engine::Routine HiddenObjectPresenter::Fly(Engine::Ref<const Engine::RectTransform> target, ViewHold landing)
{
    // Needed for an object that had no underlays, as nothing has revealed it yet.
    Reveal();
    GetObject().Get<ViewDetachedMaterialProvider>()->SetZoneClippingFactor(0);
    _renderer->SetSorting(_consumptionLayer, 0);
    for (const auto& effect : _effectSpawnPoints)
        if (effect)
            effect->SetActive(true);
    const auto player = _renderer->GetObject().Get<Engine::ClipPlayer>();
    co_await Engine::PlayToEnd(player, player->GetClip());

    if (_flyingEffect)
        _flyingEffect->SetActive(true);
    const auto sequence = GetObject().Get<Core::MovementSequence>();
    // The target may have gone while the clip played. The flight is left out then, but the hold is
    // still released.
    if (target) {
        // Measured before the flight begins to change the scale.
        _finalScale = FindFinalScale(*target);
        sequence->Updated.Add(this, &HiddenObjectPresenter::OnFlightUpdated);
        sequence->Move(target->GetPosition());
        co_await Engine::Until([sequence] { return !sequence->IsMoving(); });
    }
    landing.Release();
}

void HiddenObjectPresenter::OnFlightUpdated(Core::MovementSequence&, float part)
{
    // Goes from 1 to _finalScale as the easing goes from 0 to 1: with a final scale of 0.4 and an
    // eased value of 0.5 it is 0.7.
    const float scale = 1 + (_finalScale - 1) * _scaleEasing.Evaluate(part);
    GetTransform().SetLocalScale({ scale, scale, 1 });
}

float HiddenObjectPresenter::FindFinalScale(const Engine::RectTransform& target) const
{
    const auto corners = target.GetWorldCorners();
    // Corners 2 and 0 lie opposite each other, so their difference is width and height.
    const auto size = corners[2] - corners[0];
    const auto own = _renderer->GetBounds(); // it may lie upright
    // The smaller ratio keeps the shape and fits both sides: 4 by 4 in a target of 2 by 1 gives
    // 0.25, not 0.5.
    return std::min(size.X / own.Width, size.Y / own.Height);
}

}
