#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class Skeleton;
}

namespace Morvane::Core {

/// Keeps its object at a part of a rig, however the figure moves. Without such a part it stays where it is.
class SkeletalBoneFollower final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SkeletalBoneFollower>& type);

    void SetTargetBoneName(std::string name) { _targetBoneName = std::move(name); }

private:
    void OnLateUpdate() override;

    Engine::Ref<Engine::Skeleton> _skeletonProvider;
    std::string _targetBoneName;
};

}
