#pragma once

#include "core/presentation/popups/PopupDestabilizer.h"

namespace Morvane::Core {

class GroupMotionAnimator;

/// Keeps its popup open while the group beside it is flying.
class GroupMotionAnimatorDestabiliser final : public PopupDestabilizer {
public:
    bool IsStable() const override;

private:
    void OnEnabled() override;

    Engine::Ref<GroupMotionAnimator> _animator;
};

}
