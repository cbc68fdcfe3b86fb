/*
 * Moves a slider towards a shared value whenever that value changes. Init subscribes and Dispose
 * unsubscribes, with at most one tween running in between.
 */
#include "game/ui/quests/SliderVariablePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Slider.h"

namespace Morvane::Game {

REGISTER_TYPE(SliderVariablePresenter);

void SliderVariablePresenter::Describe(Engine::TypeBuilder<SliderVariablePresenter>& type)
{
    type.Field("_sliderVariableAsset", &SliderVariablePresenter::_sliderVariableAsset)
        .Field("_changeTime", &SliderVariablePresenter::_changeTime);
}

void SliderVariablePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _dataVariablesManager = container.Resolve<Core::DataVariablesManager>();
}

void SliderVariablePresenter::Init()
{
    _slider = GetObject().Get<Engine::Slider>();
    _variable = _dataVariablesManager->GetVariableShared<float>(_sliderVariableAsset);
    _variable->Changing.Add(this, &SliderVariablePresenter::OnChanging);
    // Set directly, so the slider opens at the current value instead of sliding up to it.
    _slider->SetValue(_variable->GetValue());
}

void SliderVariablePresenter::Dispose()
{
    _change.Cancel();
    // The variable is empty if Init has not run.
    if (_variable)
        _variable->Changing.Remove(this, &SliderVariablePresenter::OnChanging);
}

void SliderVariablePresenter::OnChanging(float newValue, float)
{
    _change.Cancel();
    // Starts from where the slider stands, not from the old value: if it has reached 30 on its way
    // to 50 when 80 arrives, it goes on from 30 without a jump.
    _change = Engine::Tweens::Change<float>(
        *this, _slider->GetValue(), newValue, _changeTime, { _slider.Get(), &Engine::Slider::SetValue });
}

}
