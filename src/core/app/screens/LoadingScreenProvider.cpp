/*
 * Registers itself with the presenter for its type, then makes a screen from the template on
 * demand and disposes of it again. The presenter calls LoadScreen and UnloadScreen in turn.
 */
#include "core/app/screens/LoadingScreenProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/screens/LoadingPresenter.h"
#include "core/app/screens/LoadingScreen.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingScreenProvider);

void LoadingScreenProvider::Describe(Engine::TypeBuilder<LoadingScreenProvider>& type)
{
    type.Field("_loadingScreenType", &LoadingScreenProvider::_loadingScreenType)
        .Field("_loadingScreenTemplate", &LoadingScreenProvider::_loadingScreenTemplate);
}

void LoadingScreenProvider::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_instantiator, _loadingPresenter);
    // Done during injection, so the provider can be found from then on. It throws if the type is
    // taken.
    _loadingPresenter->AddLoadingScreenProvider(*this);
}

void LoadingScreenProvider::Dispose()
{
    // The presenter may be gone already.
    if (_loadingPresenter)
        _loadingPresenter->RemoveLoadingScreenProvider(*this);
    UnloadScreen();
}

LoadingScreen& LoadingScreenProvider::LoadScreen()
{
    _loadingScreen = _instantiator->Instantiate(_loadingScreenTemplate, &GetObject(), Engine::Placement::KeepLocal);
    return *_loadingScreen;
}

void LoadingScreenProvider::UnloadScreen()
{
    // The field is emptied first, so a second call, as from Dispose after the presenter's own,
    // does nothing.
    if (const auto screen = std::exchange(_loadingScreen, nullptr))
        _instantiator->DisposeGameObject(screen->GetObject());
}

}
