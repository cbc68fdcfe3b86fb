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
class DesktopNotices final : public Core::BaseBehaviour, public INotices {
public:
    /// Gets the titles in the place of the desktop.
    using Script = std::function<void(const std::string& title)>;

    ~DesktopNotices() override;

    void Follow(Script script) { _script = std::move(script); }

    bool IsAvailable() const override;
    void Show(const std::string& title, const std::string& text) override;
    void CancelAll() override;

private:
    void OnWake() override;

    Script _script;
    sd_bus* _bus = nullptr;
    std::vector<uint32_t> _shown;
};

}
