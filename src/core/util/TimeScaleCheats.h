#pragma once

#include "core/util/CheatPanel.h"

namespace Morvane::Core {

/// Lets developers slow the game down and speed it up, and move its dates forward. Sits on the panel's object.
class TimeScaleCheats final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TimeScaleCheats>& type);

private:
    void OnEnabled() override;
    void DrawCheats(Engine::DebugPage& page);

    CheatPanel::Category _category;
};

}
