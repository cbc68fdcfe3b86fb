#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "game/progression/quests/Quest.h"

namespace Morvane::Game {

class QuestManager;

/// Shows the mud on a drawn pet, as it is at home, until the player has washed that for the first time.
class FirstBath final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<FirstBath>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void Show();

    Engine::AssetRef<QuestAsset> _quest;
    Engine::Ref<Engine::SceneObject> _mud;

    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<Quest::StateChangedEvent> _questStateChanged;
};

}
