/*
 * Keeps labels, sliders and sets of objects in step with shared variables. The template fetches
 * its variable on injection, shows the present value in Init and starts a tween for each change.
 * The tween calls Show on its way, so presenters also get numbers in between, not just the values
 * that were set.
 */
#include "game/blocks/VariablePresenters.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Slider.h"

namespace Morvane::Game {

REGISTER_TYPE(IntVariablePresenter);
REGISTER_TYPE(FloatVariablePresenter);
REGISTER_TYPE(SliderVariablePresenter);
REGISTER_TYPE(ChoiceVariablePresenter);

template <class Asset>
void VariablePresenter<Asset>::Describe(Engine::TypeBuilder<VariablePresenter>& type)
{
    type.Field("_variableAsset", &VariablePresenter::_variableAsset)
        .Field("_changeTime", &VariablePresenter::_changeTime);
}

template <class Asset>
void VariablePresenter<Asset>::InjectDependencies(Core::DependencyContainer& container)
{
    _variable = container.Resolve<Core::DataVariablesManager>()->template GetVariableShared<Value>(_variableAsset);
}

template <class Asset>
void VariablePresenter<Asset>::Init()
{
    _variable->Changing.Add(this, &VariablePresenter::OnChanging);
    // The first value is shown at once; only later changes are counted.
    Show(float(_variable->GetValue()));
}

template <class Asset>
void VariablePresenter<Asset>::OnChanging(Value value, Value previous)
{
    Engine::Tweens::Change(*this, float(previous), float(value), _changeTime, { this, &VariablePresenter::Show });
}

void IntVariablePresenter::Describe(Engine::TypeBuilder<IntVariablePresenter>& type)
{
    type.Base<VariablePresenter>().Field("_format", &IntVariablePresenter::_format);
}

void IntVariablePresenter::Show(float value)
{
    // The cast drops the fraction, so a count from 0 to 10 shows 3 when it stands at 3.7.
    GetObject().Get<Engine::TextLabel>()->SetText(Engine::FormatText(_format, int(value)));
}

void FloatVariablePresenter::Describe(Engine::TypeBuilder<FloatVariablePresenter>& type)
{
    type.Base<VariablePresenter>()
        .Field("_format", &FloatVariablePresenter::_format)
        .Field("_valueMultiplier", &FloatVariablePresenter::_valueMultiplier);
}

void FloatVariablePresenter::Show(float value)
{
    // Multiplied before the fraction is dropped: 0.256 with a multiplier of 100 shows 25, while
    // with 1 it shows 0.
    GetObject().Get<Engine::TextLabel>()->SetText(Engine::FormatText(_format, int(value * _valueMultiplier)));
}

void SliderVariablePresenter::Show(float value) { GetObject().Get<Engine::Slider>()->SetValue(value); }

void ChoiceVariablePresenter::Describe(Engine::TypeBuilder<ChoiceVariablePresenter>& type)
{
    type.Base<VariablePresenter>().Field("_choices", &ChoiceVariablePresenter::_choices);
}

void ChoiceVariablePresenter::Show(float value)
{
    // At 2 only index 1 is active, and past the end none is. A count from 1 to 3 can show the
    // second object on its way.
    for (size_t i = 0; i < _choices.size(); ++i)
        _choices[i]->SetActive(i + 1 == size_t(value));
}

}
