#pragma once

#include "engine/animation/ClipPlayer.h"

namespace Morvane::Core {

/// Knows whether a figure stands still: nothing plays, and no clip passes into another one any more.
class StaticAnimationStateNotifier final : public Engine::Object {
public:
    /// Once. Without a player it never counts as still.
    void Initialize(const Engine::Ref<Engine::ClipPlayer>& player);

    bool IsStatic() const { return _isStatic; }
    Engine::Event<> IsStaticChanged;

private:
    void OnStarted() { SetStatic(false); }
    void OnRested() { SetStatic(true); }
    void SetStatic(bool isStatic);

    bool _isStatic = false;
};

}
