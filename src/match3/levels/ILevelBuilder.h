#pragma once

namespace Morvane::Match3 {

class ILevelBuildStage;

/// Knows the stages that read a level.
class ILevelBuilder {
public:
    virtual ~ILevelBuilder() = default;

    virtual void RegisterBuildStage(ILevelBuildStage& stage) = 0;
    virtual void UnregisterBuildStage(ILevelBuildStage& stage) = 0;

    /// False also when the level could not be built.
    virtual bool IsLevelLoaded() const = 0;
};

}
