#pragma once

#include "core/state/saves/ISaveConverter.h"

namespace Morvane::Game {

/// Empties the saves of the first builds: nothing in them has a meaning any more.
class SaveConverter010 final : public Core::ISaveConverter {
public:
    Core::SaveVersion GetVersion() const override { return { 0, 1, 0 }; }
    void ConvertSaves(const Core::SaveTrees& trees, Core::ModifiedGroups& modified) override;
};

}
