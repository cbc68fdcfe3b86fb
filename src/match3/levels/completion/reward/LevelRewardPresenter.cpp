#include "match3/levels/completion/reward/LevelRewardPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/input/TapGesture.h"
#include "match3/levels/completion/reward/BonusConversion.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelRewardPresenter);

void LevelRewardPresenter::Describe(Engine::TypeBuilder<LevelRewardPresenter>& type)
{
    type.Field("_showTriggerName", &LevelRewardPresenter::_showTriggerName)
        .Field("_hideTriggerName", &LevelRewardPresenter::_hideTriggerName)
        .Field("_tapGesture", &LevelRewardPresenter::_tapGesture);
}

void LevelRewardPresenter::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_conversion); }

void LevelRewardPresenter::OnWake() { _animator = GetObject().Get<Engine::Animator>(); }

void LevelRewardPresenter::OnStart()
{
    if (_tapGesture)
        _tapGesture->Tapped.Add(this, &LevelRewardPresenter::OnTapped);
    _conversion->BonusConversionSequenceStarted.Add(this, &LevelRewardPresenter::OnConversionStarted);
    _conversion->BonusConversionSequenceFinished.Add(this, &LevelRewardPresenter::Finish);
}

void LevelRewardPresenter::OnDestroyed() { _conversionHold = {}; }

void LevelRewardPresenter::OnConversionStarted(Core::Hold& conversion)
{
    _conversionHold = conversion.Lock();
    if (_animator)
        _animator->SetTrigger(_showTriggerName);
}

void LevelRewardPresenter::OnTapped()
{
    if (!_conversionHold)
        return;
    Finish();
    _isSequenceEnded = true;
    OnRewardSequenceSkipped.Raise();
}

void LevelRewardPresenter::Finish()
{
    if (!_conversionHold)
        return;
    _conversionHold.Release();
    if (_animator)
        _animator->SetTrigger(_hideTriggerName);
}

}
