/*
 * Moves the slider after the progress of the single load, by at most one step a frame, and stops
 * following once the slider is full.
 */
#include "core/app/screens/LoadingProgressBar.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingProgressBar);

void LoadingProgressBar::Describe(Engine::TypeBuilder<LoadingProgressBar>& type)
{
    type.Field("_slider", &LoadingProgressBar::_slider).Field("_updateDelta", &LoadingProgressBar::_updateDelta);
}

void LoadingProgressBar::InjectDependencies(DependencyContainer& container) { container.Resolve(_loadingSystem); }

Engine::Routine LoadingProgressBar::Follow()
{
    while (_slider->GetNormalizedValue() < 1) {
        const auto load = _loadingSystem->GetSingleSceneLoadingProcess();
        // Only a completed load fills the rest at once. Otherwise, with a delta of 0.02, a load
        // already at 0.5 takes an empty bar about 25 frames to catch up.
        if (load && load->IsCompleted())
            _slider->SetNormalizedValue(1);
        else if (load && load->GetProgress() > _slider->GetNormalizedValue())
            _slider->SetNormalizedValue(_slider->GetNormalizedValue() + _updateDelta);
        co_await Engine::NextFrame();
    }
}

}
