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

/// A template with a state machine of its own, such as a tutorial or a quest's activity: chosen, loaded, played once.
class MachineRun {
public:
    void InjectDependencies(DependencyContainer& container);

    /// Tells in the log whose machine is missing.
    void Select(const AssetReference<Engine::Template>& machine, const Engine::Object& user);
    bool IsSelected() const { return bool(_template); }
    void Clear();

    /// Complete at once when none is selected.
    AsyncProcess Load();
    /// Below the owner, until its machine has finished. What could not be loaded is left out.
    Engine::Routine Play(Engine::SceneObject& owner, std::string startEvent);
    /// Ends what is being played, wherever it stands.
    void Stop();

private:
    AssetReference<Engine::Template> _template;
    std::shared_ptr<AssetLoad<Engine::Template>> _load;
    Engine::Ref<Instantiator> _instantiator;
    Engine::Ref<Engine::SceneObject> _played;
};

}
