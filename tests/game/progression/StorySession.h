#pragma once

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/controls/InputLockSystem.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/presentation/FSMLifetimeHandler.h"
#include "core/state/items/ItemSession.h"
#include "core/util/DebugStatesSystem.h"
#include "engine/fsm/Fsm.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ExecutionFSMController.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/progression/quests/HasPossibleQuestsToCompleteDelegate.h"
#include "game/progression/quests/QuestManager.h"

namespace Morvane::Game {

/// A game with one chapter of two episodes. The first offers a wash for 100 coins and a walk for nothing, the second a
/// nap. An activity waits for the event "Done". A chat stands in no episode and has no weight.
class StorySession : public Core::ItemSession {
public:
    explicit StorySession(const std::filesystem::path& folder);
    ~StorySession() { Lifetime.Dispose(); }

    /// Everything behind the home's loading screen, and a first look at it.
    void Start();
    void Run(int frames = 10);
    void Raise(const std::string& event);

    /// As the quest screen does it.
    void Select(const std::string& name);
    void StartQuest(const std::string& name);
    /// Ends the activity that is being played.
    void FinishActivity();

    Engine::Ref<Quest> GetQuest(const std::string& name);
    PetState& GetPet();

    Engine::AssetRef<Core::CountedItem> Coins;
    Engine::AssetRef<PetModifier> Fleas;
    Engine::Ref<ProgressionManager> Progression;
    Engine::Ref<QuestManager> Quests;
    Engine::Ref<HasPossibleQuestsToCompleteDelegate> Possible;
    Engine::Ref<ExecutionFSMController> Execution;

private:
    void AddContent();

    Engine::Ref<PetManager> _pets;
};

}
