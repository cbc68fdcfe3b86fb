/*
 * A care step whose tool, shared progress and collision hold are fields, because its routine, its
 * event handler and its disposal use them at different times.
 */
#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/care/CareStep.h"

namespace Morvane::Game {

class TrimmerController;

/// The player shortens the fur that the pet has grown.
class ActivityActionTrimming final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionTrimming>& type);

    ActivityActionTrimming()
        : CareStep("Trimming")
    {
    }

private:
    void OnInject(Core::DependencyContainer& container) override;
    Engine::Routine ActionRoutine() override;
    std::optional<Engine::Vector2> FindWork() const override;
    // Lets go of the hold when the step is torn down in the middle of Trim, before that has
    // released it.
    void OnDispose() override { _precisedCollisions = {}; }

    Engine::Routine Trim();
    void OnProgress(float progress);

    Engine::Ref<Engine::SceneObject> _trimmerTemplate;
    Engine::AssetRef<Core::DataVariableAssetFloat> _progressFloatVariable; ///< 1 when all of it is short

    Engine::Ref<Core::DataVariable<float>> _progress;
    Engine::Ref<TrimmerController> _tool;
    // Taken before the trimmer is spawned, and released after it is put away.
    Core::Hold _precisedCollisions;
};

}
