/*
 * Gives other code the parent object for tufts and the list of those now on the pet. Tufts are
 * entered and taken out by explicit calls, and what is still listed at disposal is disposed of
 * with the container.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class FluffController;

/// Knows the tufts of long fur that a pet has grown.
class PetFluffContainer final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<PetFluffContainer>& type);

    // Must be set in the content, as it is dereferenced unchecked.
    Engine::SceneObject& GetFluffsParent() const { return *_fluffsParent; }
    /// In the order in which they grew.
    const std::vector<Engine::Ref<FluffController>>& GetFluffs() const { return _fluffs; }

    void AddFluff(FluffController& fluff);
    // Only takes it off the list; its object stays.
    void RemoveFluff(FluffController& fluff);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;

    Engine::Ref<Engine::SceneObject> _fluffsParent;

    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Engine::Ref<FluffController>> _fluffs;
};

}
