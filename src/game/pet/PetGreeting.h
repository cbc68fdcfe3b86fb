#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "game/pet/PetId.h"
#include "game/progression/daily/GivenDay.h"
#include "game/services/notifications/LocalNotificationData.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class LocalizationSystem;
class SaveGroup;
}

namespace Morvane::Engine {
class Animator;
class TextLabel;
}

namespace Morvane::Game {

class ExecutionFSMController;
class ILocalNotificationsSystem;
class PetManager;
class ProgressionManager;

/// On the first visit of a day the pet thinks something of its own, and more so when the player was away for days. It
/// also writes to him then.
class PetGreeting final : public Core::BaseBehaviour,
                          public Core::IInjectable,
                          public Core::IInitable,
                          public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<PetGreeting>& type);

    /// Until the player has read it, or taps. Nothing when he was here today, or has just been told a story.
    Engine::Routine Greet();

private:
    struct Thought {
        static void Describe(Engine::TypeBuilder<Thought>& type);

        std::string Text; ///< its id
        std::string Trigger; ///< of the pet's animator
    };
    struct Voice {
        static void Describe(Engine::TypeBuilder<Voice>& type);

        Engine::AssetRef<PetId> Pet;
        std::vector<Thought> Daily; ///< in turn
        std::vector<Thought> AfterDays; ///< in turn
        Thought AfterWeek;
        LocalNotificationData Away; ///< calls the player back
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnApplicationFocused(bool isFocused) override;

    const Voice* FindVoice() const;
    void RegisterNotice(const Voice& voice) const;
    /// Gives whether it is another one than at the last visit.
    bool EnterEpisode();
    const Thought& ChooseThought(const Voice& voice);
    Engine::Routine Say(Thought thought);
    void SetSpeaking(bool isSpeaking);
    void GoOn() { _isSpeaking = false; }

    std::vector<Voice> _voices;
    Engine::Ref<Engine::Animator> _phrase;
    Engine::Ref<Engine::TextLabel> _text;
    Engine::Ref<Engine::SceneObject> _tap; ///< takes the player on

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<ExecutionFSMController> _story;
    Engine::Ref<PetManager> _petManager;
    Engine::Ref<ILocalNotificationsSystem> _notifications;
    GivenDay _day;
    std::string _episode; ///< where the player was at his last visit
    int _dailyCount = 0;
    int _returnsCount = 0;
    bool _isSpeaking = false;
};

}
