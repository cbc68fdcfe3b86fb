#pragma once

namespace Morvane::Match3 {

/// Why a chip is being placed.
enum class GenerationSource {
    FieldInitialization = 1,
    Generators = 2,
    Instantiation = 4,
    PredefinedFieldInitialization = 8,
};

}
