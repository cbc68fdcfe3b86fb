/*
 * Copies the position of a named bone to its own object in each late update; rotation and scale
 * are left alone.
 */
#include "core/blocks/animation/SkeletalBoneFollower.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/skeleton/Skeleton.h"

namespace Morvane::Core {

REGISTER_TYPE(SkeletalBoneFollower);

void SkeletalBoneFollower::Describe(Engine::TypeBuilder<SkeletalBoneFollower>& type)
{
    type.Field("_skeletonProvider", &SkeletalBoneFollower::_skeletonProvider)
        .Field("_targetBoneName", &SkeletalBoneFollower::_targetBoneName);
}

void SkeletalBoneFollower::OnLateUpdate()
{
    // A missing skeleton is turned into a missing position, so one check covers both that and an
    // unknown bone.
    if (const auto place = _skeletonProvider ? _skeletonProvider->FindPosition(_targetBoneName) : std::nullopt)
        GetTransform().SetPosition(*place);
}

}
