#pragma once

#include "engine/Ref.h"

#include <vector>

namespace Morvane::Match3 {

class ChipTag;

/// The generations in which a rule takes part, as flags. Layouts hold the number.
enum class GenerationStage {
    FieldInitialization = 1,
    Generators = 2,
    ContainerContent = 8, ///< what a new container holds
};

/// What a new chip must not be.
using ForbiddenChipTags = std::vector<Engine::Ref<ChipTag>>;

}
