#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Easing.h"
#include "engine/Vector.h"
#include "game/care/CareTool.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

/// Pincers that fetch what sticks in the pet's fur. For each piece: `Magnet`, `RemoveMud`, `FlightToDisposal`.
class PincersController final : public CareTool, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PincersController>& type);

    /// They fly to the piece and grip it. From then on it goes with them.
    Engine::Routine Magnet(Engine::Ref<Engine::Transform> piece);
    /// They pull it off with a twist.
    Engine::Routine RemoveMud();
    /// They carry it away and open.
    Engine::Routine FlightToDisposal();

    void PutDown() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void SetOpen(bool isOpen);

    Engine::Ref<Engine::Transform> _pincers; ///< their tips are its middle, and their handles point up
    Engine::Ref<Engine::Transform> _disposalPlace;
    std::string _isPincersOpenAnimatorParamName = "IsOpen";
    float _magnetDuration = 0; ///< seconds, as all durations
    Engine::Vector3 _removalOffset; ///< where the pull ends, in the pincers' own space
    float _removalDuration = 0;
    Engine::Easing _removalEase;
    float _disposeDuration = 0;
    Engine::Ref<Engine::SceneObject> _furEjectTemplate; ///< seen while they pull

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
