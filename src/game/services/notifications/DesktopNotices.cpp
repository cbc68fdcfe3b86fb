#include "game/services/notifications/DesktopNotices.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <systemd/sd-bus.h>

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(DesktopNotices);

namespace {

    constexpr const char* Service = "org.freedesktop.Notifications";
    constexpr const char* Path = "/org/freedesktop/Notifications";
    constexpr uint64_t AnswerMicroseconds = 200'000; ///< the game waits no longer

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
    return _bus && sd_bus_call_method(_bus, Service, Path, Service, "GetCapabilities", nullptr, nullptr, "") >= 0;
}

void DesktopNotices::Show(const std::string& title, const std::string& text)
{
    if (_script)
        return _script(title);
    if (!_bus)
        return;
    sd_bus_message* answer = nullptr;
    uint32_t id = 0;
    const int result = sd_bus_call_method(_bus, Service, Path, Service, "Notify", nullptr, &answer, "susssasa{sv}i",
        "Morvane", 0u, "", title.c_str(), text.c_str(), 0, 0, -1);
    if (result < 0 || sd_bus_message_read(answer, "u", &id) < 0)
        Engine::Log::Warning("A message could not be shown on the desktop");
    else
        _shown.push_back(id);
    sd_bus_message_unref(answer);
}

void DesktopNotices::CancelAll()
{
    for (const uint32_t id : std::exchange(_shown, {}))
        sd_bus_call_method(_bus, Service, Path, Service, "CloseNotification", nullptr, nullptr, "u", id);
}

}
