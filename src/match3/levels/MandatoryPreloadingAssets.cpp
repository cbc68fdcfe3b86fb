/*
 * Hands two configured lists of chip presenters to the preloader, whatever else the level
 * registers. Adding them in Init begins their loads, and it has to happen before the preloader's
 * Preload gathers what to wait for.
 */
#include "match3/levels/MandatoryPreloadingAssets.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelResourcesPreloader.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MandatoryPreloadingAssets);

void MandatoryPreloadingAssets::Describe(Engine::TypeBuilder<MandatoryPreloadingAssets>& type)
{
    type.Field("_mandatoryChipPresenters", &MandatoryPreloadingAssets::_mandatoryChipPresenters)
        .Field("_colorChipPresenters", &MandatoryPreloadingAssets::_colorChipPresenters);
}

void MandatoryPreloadingAssets::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_preloader);
}

void MandatoryPreloadingAssets::Init()
{
    // A view in both lists is loaded once but counted twice, which gives it a use count of 6
    // instead of 5.
    for (const auto& views : { _mandatoryChipPresenters, _colorChipPresenters })
        for (const auto& view : views)
            _preloader->AddToPreload(view);
}

}
