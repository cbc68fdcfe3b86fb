#pragma once

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "game/care/CareStep.h"

namespace Morvane::Game {

class PincersController;

/// Whatever sticks in the pet's fur is pulled off, one piece for each tap of the player.
class ActivityActionCleanMud final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionCleanMud>& type);

private:
    Engine::Routine ActionRoutine() override;

    /// What hangs on one of the pet's points.
    std::vector<Engine::Ref<Engine::SceneObject>> FindMud() const;
    Engine::Routine Clean(Engine::Ref<PincersController> pincers, Engine::Ref<Engine::SceneObject> mud);

    std::vector<std::string> _mudTags;
    Engine::Ref<Engine::SceneObject> _pincersTemplate;
    std::string _reactTriggerName; ///< of the pet's animator
};

}
