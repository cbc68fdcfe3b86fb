#pragma once

#include "core/app/BaseBehaviour.h"
#include "game/services/notifications/INotices.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct sd_bus;

namespace Morvane::Game {

/// Messages of the desktop's own kind, over the session's bus. Without a bus or anybody who listens there are none.
/// What comes after the game has ended is shown by timers of the player's service manager, until he logs out.
class DesktopNotices final : public Core::BaseBehaviour, public INotices {
public:
    /// Gets the messages in the place of the desktop; those for now have no time.
    using Script = std::function<void(const Notice& notice)>;

    ~DesktopNotices() override;

    void Follow(Script script) { _script = std::move(script); }

    bool IsAvailable() const override;
    void Show(const std::string& title, const std::string& text) override;
    void LeaveBehind(const std::vector<Notice>& notices) override;
    void CancelAll() override;

private:
    void OnWake() override;

    bool StartTimer(const std::string& name, const Notice& notice);
    bool StopTimer(const std::string& name);

    Script _script;
    sd_bus* _bus = nullptr;
    std::vector<uint32_t> _shown;
};

}
