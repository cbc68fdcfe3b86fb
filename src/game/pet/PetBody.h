#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/util/KeyValueList.h"
#include "game/pet/PetId.h"
#include "game/pet/PetRendererMaterialController.h"
#include "game/pet/SkinnedMeshHelper.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

/// What is seen of a pet in any place of the game: its fur and eyes, and what sticks to them.
class PetBody final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    using Renderers = Core::KeyValueList<std::string, Engine::Ref<PetRendererMaterialController>>;

    static void Describe(Engine::TypeBuilder<PetBody>& type);

    const Engine::AssetRef<PetId>& GetPetId() const { return _petId; }

    const Renderers& GetRenderers() const { return _renderers; }
    /// A part of the body by its name. Throws an ArgumentOutOfRangeError for a name that the pet does not have.
    PetRendererMaterialController& GetRenderer(const std::string& name) const { return *_renderers.Get(name); }
    SkinnedMeshHelper& GetSkinnedMeshHelper() const { return *_skinnedMeshHelper; }
    /// While somebody holds it, things can lie and stick on the skin.
    Core::Hold EnablePrecisedCollisions();

    /// A copy of something on a part of the body.
    Engine::SceneObject& PutOn(const Engine::SceneObject& thing, Engine::SceneObject& place);
    /// All that was put on.
    void TakeOff();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<PetId> _petId;
    Renderers _renderers;
    Engine::Ref<SkinnedMeshHelper> _skinnedMeshHelper;

    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Engine::Ref<Engine::SceneObject>> _worn;
    Core::DeferredInvocation _precisedCollisions { [this] { _skinnedMeshHelper->SetEnabled(false); } };
};

}
