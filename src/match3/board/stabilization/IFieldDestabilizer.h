#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"

#include <string>

namespace Morvane::Match3 {

class FieldStabilizationSystem;

/// Something that can keep the board from settling: a busy cell, a moving chip, a running system.
class IFieldDestabilizer {
public:
    virtual ~IFieldDestabilizer() = default;

    /// Agrees with what it told last.
    virtual bool IsStable() const = 0;
    virtual std::string GetDebugStateDescription() const { return {}; }

    /// To be called when it begins to hold the board, and when it stops. The board hears of it first.
    void TellDestabilized();
    void TellStabilized();
    Engine::Event<> Destabilized;
    Engine::Event<> Stabilized;

private:
    friend class FieldStabilizationSystem;

    Engine::Ref<FieldStabilizationSystem> _board; ///< none while it cannot hold it
    Engine::Ref<IFieldDestabilizer> _self; ///< as the board knows it
    bool _isWatched = false; ///< the board will ask whether it is stable
};

}
