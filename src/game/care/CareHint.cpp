/*
 * Puts a copy of a template into a care place and moves its finger to what the player should
 * touch. One bool of the copy's animator holds whether the hint is seen: PointAt sets it, Hide
 * clears it and IsSeen reads it. Hide keeps the copy for the next PointAt; PutAway and Remove take
 * it away.
 */
#include "game/care/CareHint.h"

#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/care/CarePlace.h"
#include "game/care/TapToContinueRectTransformProvider.h"

namespace Morvane::Game {

void CareHint::Describe(Engine::TypeBuilder<CareHint>& type)
{
    type.Field("template", &CareHint::_template)
        .Field("tapToContinueParentId", &CareHint::_tapToContinueParentId)
        .Field("tapToContinueShowParamName", &CareHint::_tapToContinueShowParamName)
        .Field("tapToContinueHiddenStateName", &CareHint::_tapToContinueHiddenStateName)
        .Field("fingerUiOffset", &CareHint::_fingerUiOffset);
}

void CareHint::Spawn(Core::Instantiator& instantiator, const Core::TransformLookupSystem& places)
{
    // The old copy goes back through the instantiator that made it, so this comes before that is
    // replaced.
    Remove();
    _instantiator = instantiator;
    auto& parent = FindCarePlace(places, _tapToContinueParentId, "care/places/hint");
    const auto& hint = instantiator.Instantiate(*_template, &parent, Engine::Placement::KeepLocal);
    _finger = hint.Get<TapToContinueRectTransformProvider>();
    _animator = hint.Get<Engine::Animator>();
}

void CareHint::PointAt(Engine::Transform& target, std::optional<Engine::Vector2> goal)
{
    if (!_finger)
        return;
    // Moved first, so that it doesn't appear where it last was.
    _finger->MoveTo(target, _fingerUiOffset, goal);
    _animator->SetBool(_tapToContinueShowParamName, true);
}

bool CareHint::IsSeen() const { return _animator && _animator->GetBool(_tapToContinueShowParamName); }

void CareHint::Hide()
{
    if (_animator)
        _animator->SetBool(_tapToContinueShowParamName, false);
}

Engine::Routine CareHint::PutAway()
{
    if (!IsThere())
        co_return;
    Hide();
    co_await Engine::Reached(_animator, _tapToContinueHiddenStateName);
    Remove();
}

void CareHint::Remove()
{
    // The reference is emptied before disposal, so a second call finds nothing to do.
    if (const auto finger = std::exchange(_finger, nullptr))
        _instantiator->DisposeGameObject(finger->GetObject());
}

}
