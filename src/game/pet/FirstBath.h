#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/progression/quests/Quest.h"

namespace Morvane::Game {

class QuestManager;

/// Shows the pet as muddy in popups, levels and small pictures as it is at home, until the player has washed it for the
/// first time. Disabled where it has been washed already, though that wish is not fulfilled yet.
class FirstBath final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<FirstBath>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override { SetDirt(0); }

    void Show();
    void SetDirt(float factor);

    Engine::AssetRef<QuestAsset> _quest;
    float _dirtFactor = 0;
    Engine::Ref<Engine::SceneObject> _mud; ///< lies over a drawn pet; others are bodies with a coat

    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<Quest::StateChangedEvent> _questStateChanged;
};

}
