#pragma once

#include "core/state/saves/ISaveConverter.h"

namespace Morvane::Game {

/// Finds the chapter that the player is in, and its pet, from the chapters that are open.
class SaveConverter011 final : public Core::ISaveConverter {
public:
    Core::SaveVersion GetVersion() const override { return { 0, 1, 1 }; }
    void ConvertSaves(const Core::SaveTrees& trees, Core::ModifiedGroups& modified) override;
};

}
