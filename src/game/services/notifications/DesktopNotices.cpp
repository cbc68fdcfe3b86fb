/*
 * Shows messages on a Linux desktop over the user's D-Bus and leaves timed ones with systemd,
 * which can deliver them when the game no longer runs. OnWake opens the bus that the other methods
 * use; a script, if set, gets the notices instead. Show remembers the id of each message it
 * displayed and LeaveBehind numbers its timers from 0, and CancelAll relies on both to withdraw
 * them.
 */
#include "game/services/notifications/DesktopNotices.h"

#include "core/app/services/TimeSystem.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <systemd/sd-bus.h>

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(DesktopNotices);

namespace {

    constexpr const char* Service = "org.freedesktop.Notifications";
    constexpr const char* Path = "/org/freedesktop/Notifications";
    constexpr uint64_t AnswerMicroseconds = 200'000; ///< the game waits no longer

    constexpr const char* Manager = "org.freedesktop.systemd1";
    constexpr const char* ManagerPath = "/org/freedesktop/systemd1";
    constexpr const char* ManagerInterface = "org.freedesktop.systemd1.Manager";

    /// They are numbered without gaps.
    std::string GetTimerName(size_t index) { return "morvane-notice-" + std::to_string(index); }

}

void DesktopNotices::OnWake()
{
    if (sd_bus_open_user(&_bus) < 0) {
        Engine::Log::Information("There is no bus for messages on the desktop");
        return;
    }
    sd_bus_set_method_call_timeout(_bus, AnswerMicroseconds);
}

DesktopNotices::~DesktopNotices()
{
    if (_bus)
        sd_bus_flush_close_unref(_bus);
}

bool DesktopNotices::IsAvailable() const
{
    if (_script)
        return true;
    // An open bus isn't enough: something has to answer as the notification service. The call
    // blocks until the answer or the timeout of 0.2 seconds.
    return _bus && sd_bus_call_method(_bus, Service, Path, Service, "GetCapabilities", nullptr, nullptr, "") >= 0;
}

void DesktopNotices::Show(const std::string& title, const std::string& text)
{
    if (_script)
        return _script({ {}, title, text });
    if (!_bus)
        return;
    sd_bus_message* answer = nullptr;
    uint32_t id = 0;
    // The values after the signature are the game's name, 0 for a new message instead of a
    // replacement, no icon, title, text, no actions, no hints and -1, which leaves the display
    // time to the desktop.
    const int result = sd_bus_call_method(_bus, Service, Path, Service, "Notify", nullptr, &answer, "susssasa{sv}i",
        "Morvane", 0u, "", title.c_str(), text.c_str(), 0, 0, -1);
    if (result < 0 || sd_bus_message_read(answer, "u", &id) < 0)
        Engine::Log::Warning("A message could not be shown on the desktop");
    else
        _shown.push_back(id);
    sd_bus_message_unref(answer);
}

void DesktopNotices::LeaveBehind(const std::vector<Notice>& notices)
{
    if (_script) {
        std::ranges::for_each(notices, _script);
        return;
    }
    // Giving up at the first failure keeps the numbers without gaps, which CancelAll needs.
    for (size_t i = 0; i < notices.size(); ++i)
        if (!StartTimer(GetTimerName(i), notices[i])) {
            Engine::Log::Warning("Messages can't be left behind for later");
            return;
        }
}

/// The timer starts a service that calls the desktop as `Show` does, with a tool that is always there beside the
/// manager. No shell reads the texts.
bool DesktopNotices::StartTimer(const std::string& name, const Notice& notice)
{
    // After an @ systemd reads seconds since 1970. The division drops the fraction, so 5900 ms
    // becomes @5.
    const auto time = "@" + std::to_string(Core::TimeSystem::ToMilliseconds(notice.Time) / 1000);
    sd_bus_message* call = nullptr;
    // The 17 is the number of command words from busctl to -1 and has to change with them. The --
    // keeps -1 from being read as an option, and no-env-expand leaves a $ in the texts as it is.
    const bool isMade = sd_bus_message_new_method_call(
                            _bus, &call, Manager, ManagerPath, ManagerInterface, "StartTransientUnit") >= 0 &&
        sd_bus_message_append(call, "ss", (name + ".timer").c_str(), "replace") >= 0 &&
        sd_bus_message_append(call, "a(sv)", 1, "TimersCalendar", "a(ss)", 1, "OnCalendar", time.c_str()) >= 0 &&
        sd_bus_message_append(call, "a(sa(sv))", 1, (name + ".service").c_str(), 1, "ExecStartEx", "a(sasas)", 1,
            "busctl", 17, "busctl", "--user", "--", "call", Service, Path, Service, "Notify", "susssasa{sv}i",
            "Morvane", "0", "", notice.Title.c_str(), notice.Text.c_str(), "0", "0", "-1", 1, "no-env-expand") >= 0;
    const bool isStarted = isMade && sd_bus_call(_bus, call, 0, nullptr, nullptr) >= 0;
    sd_bus_message_unref(call);
    return isStarted;
}

bool DesktopNotices::StopTimer(const std::string& name)
{
    return _bus &&
        sd_bus_call_method(_bus, Manager, ManagerPath, ManagerInterface, "StopUnit", nullptr, nullptr, "ss",
            (name + ".timer").c_str(), "replace") >= 0;
}

void DesktopNotices::CancelAll()
{
    // Runs until a name can't be stopped: with three timers, 0 to 2 succeed and 3 ends the loop.
    for (size_t i = 0; StopTimer(GetTimerName(i)); ++i)
        ;
    // The ids are taken out first, so a second CancelAll doesn't close them again.
    for (const uint32_t id : std::exchange(_shown, {}))
        sd_bus_call_method(_bus, Service, Path, Service, "CloseNotification", nullptr, nullptr, "u", id);
}

}
