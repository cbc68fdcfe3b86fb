/*
 * Hands the scene's music to the background player when the behaviour is enabled, and takes it
 * away when it is disabled.
 */
#include "game/services/sound/SceneBackgroundPlayerAgent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/sound/AudioSourceProviderController.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Game {

REGISTER_TYPE(SceneBackgroundPlayerAgent);

void SceneBackgroundPlayerAgent::Describe(Engine::TypeBuilder<SceneBackgroundPlayerAgent>& type)
{
    type.Field("_provider", &SceneBackgroundPlayerAgent::_provider);
}

void SceneBackgroundPlayerAgent::InjectDependencies(Core::DependencyContainer& container)
{
    _backgroundMusicPlayer = container.Resolve<Core::AudioSourceProviderController>("BackgroundMusicPlayer");
}

void SceneBackgroundPlayerAgent::OnEnabled()
{
    // The provider goes first, so that Play starts with this scene's music.
    _backgroundMusicPlayer->SetProvider(_provider);
    _backgroundMusicPlayer->Play();
}

void SceneBackgroundPlayerAgent::OnDisabled()
{
    // The player can be missing here, for instance if it was never injected.
    if (_backgroundMusicPlayer)
        _backgroundMusicPlayer->SetProvider({});
}

}
