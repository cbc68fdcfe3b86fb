#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Object.h"
#include "engine/Ref.h"
#include "engine/Vector.h"
#include "match3/board/views/ViewHold.h"

#include <vector>

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Core {
class Instantiator;
class MovementSequence;
}

namespace Morvane::Match3 {

/// Flies a rainbow's rays. A ray stays where it has arrived, until all of them go.
class RainbowRaysPresentation final : public Engine::Object, public Core::IInjectable {
public:
    enum class ContactSound { Off, On };

    void SetContactSound(ContactSound sound) { _sound = sound; }
    /// Lets go of the contact when the ray arrives.
    void SpawnRay(Engine::Vector3 start, Engine::Vector3 finish, const Engine::SceneObject& rayTemplate,
        const Core::Hold& contact);
    /// Also those that still fly; their contacts are let go.
    void Clear();

private:
    struct Ray {
        Engine::Ref<Core::MovementSequence> Movement;
        ViewHold Contact;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnArrived(Core::MovementSequence& movement);

    ContactSound _sound = ContactSound::Off;
    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Ray> _rays;
};

}
