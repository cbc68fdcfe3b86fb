/*
 * Declares the part that booster buttons share, leaving open which booster system they belong to.
 * A derived class resolves its system and returns it from GetBoosterSystem; the base does the rest
 * from Init to Dispose.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/graphics/Picture.h"

namespace Morvane::Core {
class Instantiator;
class PositionChangeNotifier;
}

namespace Morvane::Engine {
class Image;
}

namespace Morvane::Match3 {

class BaseBoosterSystem;

/// The button of a booster: it looks pressed, and an effect plays on it, while the booster is in the player's hand.
class BoosterButtonPresenter : public Core::BaseBehaviour,
                               public Core::IInjectable,
                               public Core::IInitable,
                               public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<BoosterButtonPresenter>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // Must not return null from Init on, where the result is dereferenced without a test.
    virtual BaseBoosterSystem* GetBoosterSystem() const = 0;

private:
    void Init() override;
    void Dispose() override;

    void OnEnabledChanged(bool isEnabled);
    void MoveEffect();

    Engine::AssetRef<Engine::Picture> _backgroundIdle;
    Engine::AssetRef<Engine::Picture> _backgroundPressed;
    Engine::Ref<Engine::Image> _background;
    // Init dereferences this template, so it has to be set.
    Engine::Ref<Engine::SceneObject> _inModeEffectPrefab;

    Engine::Ref<Core::Instantiator> _instantiator;
    // Made in Init and given back to the instantiator in Dispose.
    Engine::Ref<Engine::SceneObject> _inModeEffect;
    Engine::Ref<Core::PositionChangeNotifier> _positionNotifier;
};

}
