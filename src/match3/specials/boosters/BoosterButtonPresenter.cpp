/*
 * Keeps a booster button's background and effect in step with its booster system. Init creates the
 * effect and subscribes to two sources: the system's EnabledChanged switches picture and effect,
 * and the position notifier makes the effect follow the button. Dispose removes the effect again.
 */
#include "match3/specials/boosters/BoosterButtonPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/notifiers/PositionChangeNotifier.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Image.h"
#include "match3/specials/boosters/BaseBoosterSystem.h"

namespace Morvane::Match3 {

void BoosterButtonPresenter::Describe(Engine::TypeBuilder<BoosterButtonPresenter>& type)
{
    type.Field("_backgroundIdle", &BoosterButtonPresenter::_backgroundIdle)
        .Field("_backgroundPressed", &BoosterButtonPresenter::_backgroundPressed)
        .Field("_background", &BoosterButtonPresenter::_background)
        .Field("_inModeEffectPrefab", &BoosterButtonPresenter::_inModeEffectPrefab);
}

void BoosterButtonPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void BoosterButtonPresenter::Init()
{
    _positionNotifier = GetObject().Get<Core::PositionChangeNotifier>();
    _positionNotifier->PositionChanged.Add(this, &BoosterButtonPresenter::MoveEffect);
    _inModeEffect = _instantiator->Instantiate(*_inModeEffectPrefab, &GetObject(), Engine::Placement::KeepLocal);
    GetBoosterSystem()->EnabledChanged.Add(this, &BoosterButtonPresenter::OnEnabledChanged);
    // Brings the button to the present state, since the event reports changes only. The effect
    // must exist by now, because the handler uses it without a test.
    OnEnabledChanged(GetBoosterSystem()->IsActiveAndEnabled());
}

void BoosterButtonPresenter::Dispose() { _instantiator->DisposeGameObject(_inModeEffect); }

void BoosterButtonPresenter::OnEnabledChanged(bool isEnabled)
{
    _background->SetPicture(isEnabled ? _backgroundPressed : _backgroundIdle);
    // Placed before it is switched on, so that it doesn't appear at an old position.
    MoveEffect();
    _inModeEffect->SetActive(isEnabled);
}

void BoosterButtonPresenter::MoveEffect()
{
    // The position subscription is made before the effect is created, hence the test.
    if (_inModeEffect)
        _inModeEffect->GetTransform().SetPosition(GetTransform().GetPosition());
}

}
