#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "game/care/CareStep.h"
#include "game/care/DraggedTool.h"
#include "game/care/PetLook.h"
#include "game/care/wash/ShowerController.h"

namespace Morvane::Game {

class AttachedBubbles;

/// The player covers the pet with foam, and rinses it off with the dirt.
class ActivityActionPetWashing final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetWashing>& type);

private:
    Engine::Routine ActionRoutine() override;
    void OnDispose() override { _precisedCollisions = {}; }

    std::optional<Engine::Vector2> FindWork() const override;
    std::optional<Engine::Vector2> FindBareFur() const;

    Engine::Routine SpongeStage();
    void OnSpongeTaken();
    void OnSpongeTransform();
    void Soap(Engine::Vector3 position);
    bool CanBubbleBeSpawned(size_t vertex) const;
    void SpawnBubbles(size_t vertex);

    Engine::Routine ShowerStage();
    void DetectBubbles();
    void UpdateShowerStageProgress();

    Engine::Routine ShakeOff();

    Engine::Ref<Engine::SceneObject> _spongeTemplate;
    Engine::Ref<Engine::SceneObject> _bubblesTemplate;
    Engine::Ref<Engine::SceneObject> _showerTemplate;
    Engine::Ref<Engine::SceneObject> _sprayTemplate;
    std::string _soapParamName;
    std::string _washingParamName;
    int _requiredBubblesCount = 10;
    float _nextRaycastMinDistance = 0.45f; ///< of the sponge, in the world
    float _spawnAreaRadius = 0; ///< that a cluster keeps free around it, on the pet's own scale
    float _minFurLength = 0; ///< where the fur is shorter, as around eyes and mouth, foam does not hold
    PetLook _dirt;
    PetLook _wetness;

    Core::Hold _precisedCollisions;
    Engine::Ref<DraggedTool> _sponge;
    Engine::Vector3 _spongePosition; ///< in the last frame
    std::optional<Engine::Vector3> _previousSpawnPosition; ///< of the sponge
    Engine::Ref<ShowerController> _shower;
    std::vector<Engine::Ref<AttachedBubbles>> _activeBubbles;
};

}
