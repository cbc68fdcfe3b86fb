#pragma once

#include "core/app/general/Token.h"
#include "core/state/items/TransformLookupId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/care/CareStep.h"
#include "game/care/play/ToyController.h"

namespace Morvane::Game {

/// The player swings a toy, and the pet is all eyes.
class ActivityActionPlayWithPet final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPlayWithPet>& type);

    ActivityActionPlayWithPet()
        : CareStep("Play")
    {
    }

private:
    void OnInject(Core::DependencyContainer& container) override;
    void OnInit() override { _playProgress->SetValue(0); }
    Engine::Routine ActionRoutine() override;

    /// As long as the token is held.
    Core::Token HideToyAtRest() const;
    Engine::Routine Play(ToyController& toy);
    void OnToyProgress(float progress);
    void ShowHint();

    Engine::Ref<Engine::SceneObject> _toyTemplate;
    Engine::AssetRef<Core::TransformLookupId> _toyAtRest; ///< where the same toy lies when nobody plays with it
    std::string _petAnimatorReactParamName = "Play_React";
    Engine::AssetRef<Core::DataVariableAssetFloat> _playProgressAsset;
    std::string _hideToyTrigger = "Hide";
    std::string _waitForToyStateIdle = "Idle";
    std::string _waitForToyStateHidden = "Hidden";

    Engine::Ref<Core::DataVariable<float>> _playProgress;
    Engine::Ref<ToyController> _toy;
};

}
