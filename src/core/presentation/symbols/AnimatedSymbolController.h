#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// One way in which a symbol comes and goes. All those beside an AnimatedSymbol act together.
class AnimatedSymbolController : public BaseBehaviour {
public:
    virtual float GetShowDuration() const = 0;
    virtual float GetHideDuration() const = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

}
