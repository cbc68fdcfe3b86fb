#pragma once

#include "core/state/saves/ISaveConverter.h"

namespace Morvane::Game {

/// Gives the decorations of quests that are done already the look that those quests bring now.
class SaveConverter012 final : public Core::ISaveConverter {
public:
    Core::SaveVersion GetVersion() const override { return { 0, 1, 2 }; }
    void ConvertSaves(const Core::SaveTrees& trees, Core::ModifiedGroups& modified) override;
};

}
