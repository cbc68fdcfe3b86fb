/*
 * Declares a step on BaseTutorialAction rather than on the waiting base, as it is the board that
 * ends it and not something the player does.
 */
#pragma once

#include "match3/tutorial/BaseTutorialAction.h"
#include "match3/tutorial/TutorialAssets.h"

namespace Morvane::Match3 {

class FieldStabilizationSystem;

/// Lets the board settle before the tutorial goes on.
class WaitForFieldStabilizationAction final : public BaseTutorialAction {
public:
    static void Describe(Engine::TypeBuilder<WaitForFieldStabilizationAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnterInternal() override;

    // Described as a field of this class, whereas the waiting steps reach theirs through GetAsset.
    Engine::AssetRef<WaitForFieldStabilizationAsset> _asset;

    Engine::Ref<FieldStabilizationSystem> _stabilizationSystem;
};

}
