#pragma once

#include "engine/animation/Clip.h"
#include "engine/content/OwnedObject.h"

#include <string>
#include <vector>

namespace Morvane::Engine {

class Animator;
struct AnimatorState;

/// What happens whenever an animator enters or leaves a state, besides its clip. One object serves all animators.
class AnimatorStateBehaviour : public Object {
public:
    virtual void OnStateEnter(Animator&, const AnimatorState&) const { }
    virtual void OnStateExit(Animator&, const AnimatorState&) const { }
};

struct AnimatorState {
    static void Describe(TypeBuilder<AnimatorState>& type);

    /// 0 without a clip: such a state has come to its end as soon as it is entered.
    float GetLength() const { return Clip ? Clip->GetLength() : 0; }
    bool IsLooping() const { return Clip && Clip->IsLooping(); }

    std::string Name;
    AssetRef<Engine::Clip> Clip;
    float Speed = 1;
    std::string TimeParameter; ///< its value from 0 to 1 is the place in the clip; empty: time runs
    std::vector<OwnedObject<AnimatorStateBehaviour>> Behaviours;
};

}
