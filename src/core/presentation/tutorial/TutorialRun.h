#pragma once

#include "core/app/assets/AssetReference.h"
#include "core/app/async/BaseAsyncProcess.h"
#include "engine/Routine.h"
#include "engine/content/Template.h"

#include <memory>
#include <string>

namespace Morvane::Core {

class DependencyContainer;
class Instantiator;

/// A tutorial with a state machine of its own: chosen when a scene is set up, loaded with the scene, played once.
class TutorialRun {
public:
    void InjectDependencies(DependencyContainer& container);

    void Select(const AssetReference<Engine::Template>& tutorial) { _template = tutorial; }
    bool IsSelected() const { return bool(_template); }
    void Clear();

    /// Complete at once when none is selected.
    AsyncProcess Load();
    /// Below the owner, until its machine has finished. A tutorial that could not be loaded is left out.
    Engine::Routine Play(Engine::SceneObject& owner, std::string startEvent);

private:
    AssetReference<Engine::Template> _template;
    std::shared_ptr<AssetLoad<Engine::Template>> _load;
    Engine::Ref<Instantiator> _instantiator;
};

}
