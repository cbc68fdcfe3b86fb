#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/skeleton/Skeleton.h"

#include <optional>

namespace Morvane::Engine {

/// Moves the skeleton on its object, or the first one below it, by the clips of its rig. Each clip passes softly into
/// the next; only what is seen at all changes at once.
class SkeletonPlayer final : public ClipPlayer {
public:
    static void Describe(TypeBuilder<SkeletonPlayer>& type);

    AssetRef<Clip> Find(std::string_view name) const override;
    /// How long the clip that has just begun takes to pass from the pose before, in place of the rig's time.
    void SetMixTime(float seconds) { _mixTime = seconds; }

private:
    void OnWake() override;
    void Begin(const Clip& clip) override;
    void Show(const Clip& clip, float time) override;
    bool Advance(float seconds) override;
    void Mix();

    std::string _clipName;

    Ref<Skeleton> _skeleton;
    Pose _from; ///< as the previous clip was left
    Pose _to;
    std::optional<float> _mixTime; ///< the rig's own without one
    float _mixedTime = 0;
};

}
