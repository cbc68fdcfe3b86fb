/*
 * Chooses and shows what the pet thinks when a day's first visit comes, and keeps the notice that
 * calls the player back up to date. Greet finds the voice of the current pet, renews the notice,
 * notes the episode and then speaks if the day is over. The day, the episode and the two counters
 * are saved, so turns go on from one session to the next. A window that regains focus on a new day
 * only sends an event to the running story.
 */
#include "game/pet/PetGreeting.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/fsm/Fsm.h"
#include "engine/graphics/TextLabel.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ExecutionFSMController.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(PetGreeting);

namespace {

    // Holds its own copy of the notice and gives the same one at each request.
    class AwayNotice final : public ILocalNotificationProvider {
    public:
        static constexpr const char* Id = "PetGreeting";

        explicit AwayNotice(LocalNotificationData notice)
            : _notice(std::move(notice))
        {
        }

        std::string GetId() const override { return Id; }
        std::vector<LocalNotificationData> Provide() override { return { _notice }; }

    private:
        const LocalNotificationData _notice;
    };

}

void PetGreeting::Thought::Describe(Engine::TypeBuilder<Thought>& type)
{
    type.Field("text", &Thought::Text).Field("trigger", &Thought::Trigger);
}

void PetGreeting::Voice::Describe(Engine::TypeBuilder<Voice>& type)
{
    type.Field("pet", &Voice::Pet)
        .Field("daily", &Voice::Daily)
        .Field("afterDays", &Voice::AfterDays)
        .Field("afterWeek", &Voice::AfterWeek)
        .Field("away", &Voice::Away);
}

void PetGreeting::Describe(Engine::TypeBuilder<PetGreeting>& type)
{
    type.Field("_voices", &PetGreeting::_voices)
        .Field("_phrase", &PetGreeting::_phrase)
        .Field("_text", &PetGreeting::_text)
        .Field("_tap", &PetGreeting::_tap)
        .Operation("GoOn", &PetGreeting::GoOn);
}

void PetGreeting::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup, _localizationSystem, _progressionManager, _story, _petManager, _notifications);
}

void PetGreeting::Init() { _saveGroup->RegisterSynchronizable("PetGreeting", *this); }

void PetGreeting::Sync(Core::State& state)
{
    _day.Sync(state, "Day");
    state.Sync("Episode", _episode, std::string());
    state.Sync("Daily", _dailyCount, 0);
    state.Sync("Returns", _returnsCount, 0);
}

/// The window may have stood open through the night.
void PetGreeting::OnApplicationFocused(bool isFocused)
{
    // The day is not begun here, only in Greet and Say. Without a voice Greet would have nothing
    // to say, so no event is sent.
    if (const auto episode = _story->GetExecution(); isFocused && _day.IsOver() && FindVoice() && episode)
        episode->SendEvent("NewDay");
}

const PetGreeting::Voice* PetGreeting::FindVoice() const
{
    // The result points into _voices and is valid only while that list is unchanged.
    const auto found = std::ranges::find(_voices, _petManager->GetCurrentPetId(), &Voice::Pet);
    return found == _voices.end() ? nullptr : &*found;
}

void PetGreeting::RegisterNotice(const Voice& voice) const
{
    // Providers go by id, so the notice of the pet that was current before has to leave first.
    _notifications->UnRegisterProvider(AwayNotice::Id);
    _notifications->RegisterProvider(std::make_shared<AwayNotice>(voice.Away));
}

Engine::Routine PetGreeting::Greet()
{
    const auto* voice = FindVoice();
    if (!voice)
        co_return;
    RegisterNotice(*voice);
    if (EnterEpisode())
        _day.Begin(); // it has told its own story just now
    if (_day.IsOver())
        co_await Say(ChooseThought(*voice));
}

bool PetGreeting::EnterEpisode()
{
    const auto episode = _progressionManager->GetCurrentEpisodeData();
    const auto id = episode ? episode->GetEpisodeId()->GetGuid() : std::string();
    // Stores the new id and compares the old one with it: with A saved and B current it gives
    // true, and the next call gives false.
    return std::exchange(_episode, id) != id;
}

// The thought comes by value, so that the routine has its own copy throughout the waits.
Engine::Routine PetGreeting::Say(Thought thought)
{
    constexpr float ArrivalSeconds = 0.7f;
    constexpr float ReadingSeconds = 6;
    // Comes before the first wait, so a greeting that is cut short still counts for the day.
    // ChooseThought has read the days by then, as its result is passed in.
    _day.Begin();
    co_await Engine::Seconds(ArrivalSeconds);
    _text->SetText(_localizationSystem->Localize(thought.Text, this));
    _petManager->GetCurrentPet()->GetAnimator()->SetTrigger(thought.Trigger);
    SetSpeaking(true);
    const double end = Engine::Clock::GetTime() + ReadingSeconds;
    // Ends when GoOn clears the flag or the time is up: shown at second 100, the phrase goes at
    // 106 at the latest.
    co_await Engine::Until([&] { return !_isSpeaking || Engine::Clock::GetTime() >= end; });
    SetSpeaking(false);
}

const PetGreeting::Thought& PetGreeting::ChooseThought(const Voice& voice)
{
    const int days = _day.GetDaysSince();
    if (days >= 7)
        return voice.AfterWeek;
    // Reached for 2 to 6 days. With a count of 4 and three thoughts it takes index 1 and leaves
    // the count at 5. The list must not be empty, since its size is the divisor; the same holds
    // for the daily one.
    if (days >= 2)
        return voice.AfterDays[size_t(_returnsCount++) % voice.AfterDays.size()];
    return voice.Daily[size_t(_dailyCount++) % voice.Daily.size()];
}

void PetGreeting::SetSpeaking(bool isSpeaking)
{
    _isSpeaking = isSpeaking;
    _phrase->SetBool("IsVisible", isSpeaking);
    // Active only during the phrase, so taps at other times do not land on it.
    _tap->SetActive(isSpeaking);
}

}
