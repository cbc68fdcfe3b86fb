#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/OrderedSet.h"

#include <string>

namespace Morvane::Core {

/// Remembers what may happen only once in a run of the game.
class SingleUsePerSessionController final : public BaseBehaviour, public IDisposable {
public:
    bool CanUsed(const std::string& marker) const { return !_usedMarkers.Contains(marker); }
    void Use(const std::string& marker) { _usedMarkers.Add(marker); }

private:
    void Dispose() override { _usedMarkers.Clear(); }

    Engine::OrderedSet<std::string> _usedMarkers;
};

}
