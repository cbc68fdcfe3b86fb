#pragma once

#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"
#include "engine/Routine.h"

namespace Morvane::Core {
class Instantiator;
class TransformLookupSystem;
}

namespace Morvane::Engine {
class Slider;
}

namespace Morvane::Game {

/// Shows how much of a care game is done.
class CareBar final {
public:
    static void Describe(Engine::TypeBuilder<CareBar>& type);

    void Spawn(Core::Instantiator& instantiator, const Core::TransformLookupSystem& places);

    /// From 0 to 1.
    float GetValue() const;
    void SetValue(float value);
    /// Ends when it can't be seen any more.
    Engine::Routine PutAway();
    void Remove();

private:
    Engine::Ref<Engine::SceneObject> _template;
    Engine::AssetRef<Core::TransformLookupId> _progressBarParentId;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Engine::Slider> _slider;
    Engine::Ref<Core::ISimpleAnimationPlayer> _animation;
};

}
