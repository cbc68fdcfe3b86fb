#pragma once

#include "engine/content/FieldValue.h"

#include <string>

namespace Morvane::Core {
class DictionaryNode;
}

namespace Morvane::Match3 {

class SketchedLayout;

/// What a letter stands for that marks cells with a dispenser in a board's sketch: special chips come out of it among
/// the others.
struct DispenserSketch {
    static void Describe(Engine::TypeBuilder<DispenserSketch>& type);

    /// The rule that brings the special chips. Throws for a letter that is none.
    void DescribeRule(const SketchedLayout& layout, Core::DictionaryNode& rule) const;

    std::string Chips = "-"; ///< in their order: `-` `|` line breakers, `*` bomb, `^` firework, `@` rainbow
    int Every = 6; ///< so many chips for each special one, itself included
};

}
