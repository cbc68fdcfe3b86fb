#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// What covers the game while scenes change.
class LoadingScreen : public BaseBehaviour {
public:
    /// Ends when the screen covers everything.
    virtual Engine::Routine Show() = 0;
    virtual Engine::Routine Hide() = 0;
};

}
