#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class DebugPage;
}

namespace Morvane::Core {

/// The log's last entries over the game's picture, the newest first, for developers who do not see where it is written.
/// Shown while enabled.
class DebugConsole final : public BaseBehaviour {
public:
    void Draw(Engine::DebugPage& page);

private:
    void OnEnabled() override;
};

}
