#pragma once

#include "core/state/nodes/DictionaryNode.h"
#include "core/util/KeyValueList.h"
#include "engine/RectInt.h"
#include "engine/content/FieldValue.h"
#include "match3/board/Direction.h"
#include "match3/levels/sketch/BlockerSketch.h"
#include "match3/levels/sketch/DispenserSketch.h"
#include "match3/levels/sketch/IncomingSketch.h"
#include "match3/levels/sketch/LayersSketch.h"
#include "match3/levels/sketch/WaysSketch.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Match3 {

class LevelBuilderOriginsFactory;

/// A board as its designer draws it. Blanks between the letters don't count.
///
/// | letter | |
/// |---|---|
/// | `.` | an open cell, which the game fills |
/// | `<` `>` `^` | the same, but its chips move on to that side instead of falling down |
/// | a letter of the game's chips | a cell with that chip, which stands there from the beginning |
/// | `#` | no cell |
/// | a letter of `blockers` | a cell of such a blocker |
/// | a letter of `dispensers` | an open cell with such a dispenser behind it |
///
/// New chips come in where no other cell can send any.
struct BoardSketch {
    static void Describe(Engine::TypeBuilder<BoardSketch>& type);

    /// What the level builder reads. Throws for a letter that means nothing.
    std::unique_ptr<Core::DictionaryNode> ToLayout(LevelBuilderOriginsFactory& origins) const;

    std::vector<std::string> Rows; ///< top row first
    std::string Colors = "RGBYP"; ///< those that come into play; one that stands here twice comes twice as often
    Core::KeyValueList<std::string, BlockerSketch> Blockers {};
    Core::KeyValueList<std::string, DispenserSketch> Dispensers {};
    Core::KeyValueList<std::string, IncomingSketch> Incoming {}; ///< by letters of the game's chips
    LayersSketch Layers {};
    WaysSketch Ways {};
    std::vector<Engine::RectInt> Zones {}; ///< played one after another; without any, the board is one
};

}
