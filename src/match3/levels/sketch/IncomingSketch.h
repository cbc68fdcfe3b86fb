#pragma once

#include "engine/content/FieldValue.h"
#include "match3/levels/sketch/BoardPieces.h"

namespace Morvane::Core {
class DictionaryNode;
}

namespace Morvane::Match3 {

class SketchedLayout;

/// How chips that a goal collects come in among the others, until there are as many as it needs.
struct IncomingSketch {
    static void Describe(Engine::TypeBuilder<IncomingSketch>& type);

    /// The rule that brings them.
    void DescribeRule(
        const SketchedLayout& layout, const BoardPieces::Template& chip, Core::DictionaryNode& rule) const;

    int AtOnce = 2; ///< so many lie on the board at most
    int After = 3; ///< after so many moves without one only its distance to the others delays the next
};

}
