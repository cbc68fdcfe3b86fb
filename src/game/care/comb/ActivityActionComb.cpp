/*
 * Runs the combing step, from reading how tousled the fur is to putting the comb away. The fur's
 * own shader colour supplies the starting amount; strokes reported by the comb lower it, and
 * OnProgress passes the rest on to the shared variable, the bar and the fur. Comb waits for that
 * amount to reach zero.
 */
#include "game/care/comb/ActivityActionComb.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionComb);

void ActivityActionComb::Describe(Engine::TypeBuilder<ActivityActionComb>& type)
{
    type.Base<CareStep>()
        .Field("combTemplate", &ActivityActionComb::_combTemplate)
        .Field("combUsingGameControlsMode", &ActivityActionComb::_combUsingGameControlsMode)
        .Field("rendererName", &ActivityActionComb::_rendererName)
        .Field("shaderParamName", &ActivityActionComb::_shaderParamName)
        .Field("cleanFactorVariable", &ActivityActionComb::_cleanFactorVariable);
}

void ActivityActionComb::OnInject(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem);
    _cleanFactor = container.Resolve<Core::DataVariablesManager>()->GetVariableShared<float>(_cleanFactorVariable);
}

Engine::Routine ActivityActionComb::ActionRoutine()
{
    _fluffAlpha = _fluffAtFirst = GetFur().GetVector(_shaderParamName).W;
    _cleanFactor->SetValue(1 - _fluffAlpha);
    co_await Begin();
    co_await Comb();
    co_await Complete();
}

Engine::Routine ActivityActionComb::Comb()
{
    // Held in a member, not a local, so that OnDispose can let go of it if the step ends halfway.
    _precisedCollisions = GetPet().GetBody().EnablePrecisedCollisions();
    const auto mode = _gameControlsSystem->EnableMode(_combUsingGameControlsMode);
    const auto comb = Spawn(*_combTemplate).Get<CombController>();
    SpawnBar();
    co_await comb->Show();
    SpawnHint(*comb);
    // Added after the comb has been shown, so movement before that does not count.
    comb->Progressed.Add(this, &ActivityActionComb::OnProgress);
    co_await Engine::Until([this] { return _fluffAlpha <= 0; });
    co_await PutAway(comb);
    _precisedCollisions.Release();
}

void ActivityActionComb::OnProgress(float progress)
{
    // The comb can still report strokes while it is put away. This also keeps a fur that was
    // smooth from the start from dividing by zero below.
    if (_fluffAlpha <= 0)
        return;
    _fluffAlpha = std::max(_fluffAlpha - progress, 0.f);
    _cleanFactor->SetValue(1 - _fluffAlpha);
    // The bar measures against the start, the variable does not: from 0.8 down to 0.6 the bar
    // shows 0.25 and the variable 0.4.
    ShowProgress(1 - _fluffAlpha / _fluffAtFirst);
    // The whole colour is read back so that its other three parts stay as they are.
    auto color = GetFur().GetVector(_shaderParamName);
    color.W = _fluffAlpha;
    GetFur().Set(_shaderParamName, color);
}

Engine::RenderValues& ActivityActionComb::GetFur() const
{
    return GetPet().GetBody().GetRenderer(_rendererName).GetCurrent();
}

}
