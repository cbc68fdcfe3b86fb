/*
 * Works out the progress of a load as a weighted share of its steps. The loading system moves it
 * on with BeginStep; GetProgress then adds up the steps behind it and part of the current one.
 */
#include "core/app/scenes/SceneLoad.h"

#include <array>

namespace Morvane::Core {

namespace {

    /// By step.
    constexpr std::array<float, 7> StepWeights { 0.1f, 0.01f, 0.3f, 0.001f, 0.1f, 0.6f, 0.1f };

}

bool SceneLoad::Includes(Step step) const
{
    switch (step) {
    case Step::UnloadPrevious:
    case Step::SetActive:
        return Wanted.Mode == SceneLoadMode::Single;
    case Step::Initialize:
    case Step::Preload:
        return Wanted.Initialization != SceneInitializationMode::None;
    case Step::Activate:
        return Wanted.Initialization == SceneInitializationMode::InitAndActivate;
    default:
        return true;
    }
}

float SceneLoad::GetProgress() const
{
    if (IsCompleted())
        return 1;
    float all = 0;
    float done = 0;
    for (size_t i = 0; i < StepWeights.size(); ++i) {
        if (!Includes(Step(i)))
            continue;
        all += StepWeights[i];
        if (Step(i) < _step)
            done += StepWeights[i];
        else if (Step(i) == _step)
            done += StepWeights[i] * (_work ? _work->GetProgress() : _stepProgress);
    }
    // Skipped steps count on neither side, so the share can still reach 1. An additive load
    // without initialization has only 0.01 and 0.3: halfway through its scenes it gives 0.16 /
    // 0.31, about 0.52.
    return done / all;
}

void SceneLoad::BeginStep(Step step, AsyncProcess work)
{
    _step = step;
    _work = std::move(work);
    _stepProgress = 0;
}

void SceneLoad::GiveUp()
{
    _isGivenUp = true;
    Scenes.clear();
}

}
