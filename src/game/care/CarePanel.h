#pragma once

#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"
#include "engine/Routine.h"

namespace Morvane::Core {
class Instantiator;
class TransformLookupSystem;
}

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Game {

/// Something on the screen that tells how far a care game is. It comes and goes with its own animations.
class CarePanel {
public:
    static void Describe(Engine::TypeBuilder<CarePanel>& type);

    void Spawn(Core::Instantiator& instantiator, const Core::TransformLookupSystem& places);
    /// Ends when it can't be seen any more.
    Engine::Routine PutAway();
    void Remove();

protected:
    /// None while it is not there.
    const Engine::Ref<Engine::SceneObject>& GetPanel() const { return _panel; }

private:
    Engine::Ref<Engine::SceneObject> _template;
    Engine::AssetRef<Core::TransformLookupId> _progressBarParentId;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Engine::SceneObject> _panel;
};

}
