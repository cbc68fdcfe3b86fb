/*
 * Asks the registered providers for notifications when the game loses focus, turns them into
 * localised notices with absolute times and keeps these in one list. While the game runs on
 * without focus, OnUpdate shows those that are due; on quitting, the list is built afresh and
 * handed to the desktop. Starting, regaining focus and disabling empty the list and cancel what
 * the desktop holds. Nothing is scheduled unless the player has agreed and the desktop can show
 * messages.
 */
#include "game/services/notifications/LocalNotificationsSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/text/KeyWordsReplacementSystem.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Clock.h"
#include "engine/FormatText.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <ranges>

namespace Morvane::Game {

REGISTER_TYPE(DataVariableAssetLocalNotificationState);
REGISTER_TYPE(SetVariableActionLocalNotificationState);
REGISTER_TYPE(LocalNotificationsSystem);

void LocalNotificationsSystem::Describe(Engine::TypeBuilder<LocalNotificationsSystem>& type)
{
    type.Field("_localNotificationStateVar", &LocalNotificationsSystem::_localNotificationStateVar);
}

void LocalNotificationsSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _notices, _dataVariablesManager, _keyWordsReplacementSystem, _localizationSystem, _popupSystem, _saveGroup);
}

void LocalNotificationsSystem::Init() { _saveGroup->RegisterSynchronizable("LocalNotificationsSystem", *this); }

void LocalNotificationsSystem::Sync(Core::State& state)
{
    state.Sync("LocalNotificationState", _state, LocalNotificationsState::Disabled);
}

void LocalNotificationsSystem::RegisterProvider(std::shared_ptr<ILocalNotificationProvider> provider)
{
    // Read before the call that adds the provider, because that call also moves the pointer away.
    const auto id = provider->GetId();
    // A second provider with the same id does not replace the first, so whoever registers
    // repeatedly has to unregister before.
    if (_providers.Find(id))
        throw Engine::ArgumentError("An item with the same key has already been added. Key: " + id);
    _providers.Add(id, std::move(provider));
}

// May we?

void LocalNotificationsSystem::DisableNotifications()
{
    _state = LocalNotificationsState::Disabled;
    TakeBack();
}

Engine::Routine LocalNotificationsSystem::RequestAuthorization(Core::SceneReferenceRef softNotificationsPopup)
{
    // After an earlier yes, or without a popup, the question is skipped and the request goes
    // straight on to the desktop.
    if (_state != LocalNotificationsState::Enabled && softNotificationsPopup) {
        co_await _popupSystem->ShowPopupWaitUntilHidden(softNotificationsPopup);
        // Waiting for the popup yields no answer, so it is read from the shared variable once the
        // popup is hidden. With anything but Enabled the routine ends here and _nativeState keeps
        // its former value.
        _state =
            _dataVariablesManager->GetVariableShared<LocalNotificationsState>(_localNotificationStateVar)->GetValue();
        if (_state != LocalNotificationsState::Enabled)
            co_return;
    }
    _state = LocalNotificationsState::Enabled;
    co_await RequestAuthorizationNative();
}

/// A desktop has no page where this could be asked for: what it does now is the answer.
Engine::Routine LocalNotificationsSystem::RequestAuthorizationNative()
{
    _nativeState =
        _notices->IsAvailable() ? LocalNotificationsStateNative::Enabled : LocalNotificationsStateNative::Disabled;
    co_return;
}

// While the player is away

void LocalNotificationsSystem::OnApplicationFocused(bool isFocused) { isFocused ? TakeBack() : Schedule(); }

void LocalNotificationsSystem::OnApplicationQuitting()
{
    // Losing focus may have filled the list already and Schedule only appends, so without this a
    // notice would be left behind twice. The delays now count from the moment of quitting.
    _scheduled.clear();
    Schedule();
    _notices->LeaveBehind(_scheduled);
}

void LocalNotificationsSystem::TakeBack()
{
    _scheduled.clear();
    // The list holds only what is still to come while the game runs; what was shown or left behind
    // has to be cancelled at the desktop.
    _notices->CancelAll();
}

void LocalNotificationsSystem::Schedule()
{
    if (_state != LocalNotificationsState::Enabled || !_notices->IsAvailable())
        return;
    auto notifications = Collect();
    Engine::Log::Information(
        Engine::FormatText("[Local Notification] Scheduling: \"{0}\" notifications", { int(notifications.size()) }));
    std::ranges::stable_sort(notifications, {}, &LocalNotificationData::TriggerIn);
    for (const auto& each : notifications) {
        const auto title = _keyWordsReplacementSystem->Replace(_localizationSystem->Localize(each.Title));
        const auto message = _keyWordsReplacementSystem->Replace(_localizationSystem->Localize(each.Message));
        Engine::Log::Information(Engine::FormatText(
            "[Local Notification] Schedule: {0}, {1}, {2}", { title, message, each.TriggerIn.ToText() }));
        _scheduled.push_back({ Engine::Clock::GetUtcNow() + each.TriggerIn, title, message });
    }
    // OnUpdate takes notices from the back, where removal is cheap, so the earliest must be last.
    // Delays of 60 (a), 10 and 60 (b) are sorted to 10, a, b and reversed to b, a, 10; they are
    // shown as 10, a, b, with equal delays in the order of their providers.
    std::ranges::reverse(_scheduled);
}

std::vector<LocalNotificationData> LocalNotificationsSystem::Collect() const
{
    std::vector<LocalNotificationData> all;
    for (const auto& provider : _providers | std::views::values)
        try {
            // The try is inside the loop so that a provider that throws loses only its own
            // notifications.
            std::ranges::move(provider->Provide(), std::back_inserter(all));
        } catch (...) {
            Engine::Log::CurrentException(this);
        }
    return all;
}

void LocalNotificationsSystem::OnUpdate()
{
    // Several notices may fall due between two updates, and all of them are shown in this one. The
    // first that is not due ends the loop, since those before it in the list are later still.
    while (!_scheduled.empty() && _scheduled.back().Time <= Engine::Clock::GetUtcNow()) {
        _notices->Show(_scheduled.back().Title, _scheduled.back().Text);
        _scheduled.pop_back();
    }
}

}
