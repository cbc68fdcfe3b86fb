#pragma once

#include "core/state/ISynchronizable.h"

namespace Morvane::Match3 {

/// The parts of a level's layout, in the order in which they are read and built.
enum class LevelBuilderStageOrder {
    GenerationSystem = 0,
    GridZoneSystem = 1,
    GridSystem = 2,
    PredefinedVariativeChipGenerationSystem = 3,
    GridBezelPresenter = 4,
    ChipCollectableItemSystem = 5,
};

/// Reads and writes its own section of a level's layout. Each step runs for all stages before the next one begins.
class ILevelBuildStage : public Core::ISynchronizable {
public:
    virtual LevelBuilderStageOrder GetStageOrder() const = 0;
    /// Everything has been read.
    virtual void OnBuildingLevelSynchronized() { }
    /// Everything is in its place.
    virtual void OnLevelBuilt() { }
};

}
