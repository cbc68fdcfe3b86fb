/*
 * Holds the presets for two glides, one in and one out, with the sources that decide between them.
 * The glide under way is the only state that changes with the condition.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/ActivityConditions.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/animation/Tween.h"

namespace Morvane::Game {

/// Lets its object glide into the picture while a game control is unlocked, and out of it otherwise.
class PetHidingController final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<PetHidingController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    // Changes that come while it is disabled start no glide, so the position catches up here.
    void OnEnabled() override { OnShouldBeActiveChanged(); }

    void OnShouldBeActiveChanged();

    Engine::Ref<Core::GameControlActivityCondition> _visualActivityCondition;
    Engine::AssetRef<Core::DataVariableAssetEvent> _roomActivatingEvent;
    float _showDuration = 0; ///< seconds
    Engine::Easing _showEase;
    Engine::Vector3 _showPosition; ///< below its parent
    float _hideDuration = 0;
    Engine::Easing _hideEase;
    Engine::Vector3 _hidePosition;

    Engine::Ref<Core::DataEvent<>> _roomActivating;
    // Kept so that the next glide can cancel it; otherwise two could write the same position at
    // once.
    Engine::Tween _current;
};

}
