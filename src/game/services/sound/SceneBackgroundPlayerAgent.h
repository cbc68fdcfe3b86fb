/*
 * Ties a scene's music to the time in which this behaviour is enabled. The music comes from a
 * described field, the player from the container.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class AudioSourceProvider;
class AudioSourceProviderController;
}

namespace Morvane::Game {

/// Gives the scene its music. That of the scene before fades out.
class SceneBackgroundPlayerAgent final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SceneBackgroundPlayerAgent>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::Ref<Core::AudioSourceProvider> _provider;

    // Resolved by the name "BackgroundMusicPlayer", so that name must be registered in the
    // container.
    Engine::Ref<Core::AudioSourceProviderController> _backgroundMusicPlayer;
};

}
