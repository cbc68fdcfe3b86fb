#pragma once

#include "engine/Routine.h"

namespace Morvane::Match3 {

/// One way to praise the player. Sits on the template of the compliment.
class IComplimentItem {
public:
    virtual ~IComplimentItem() = default;

    /// Ends when the compliment has been played.
    virtual Engine::Routine Play() = 0;
};

}
