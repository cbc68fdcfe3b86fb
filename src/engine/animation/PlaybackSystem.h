#pragma once

#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/World.h"

#include <set>
#include <string>
#include <vector>

namespace Morvane::Engine {

/// A component that moves by itself for a while, and costs nothing once it rests.
class Playback : public Component {
public:
    /// It has come to rest.
    Event<> Rested;

protected:
    /// It moves from the next motion phase on.
    void Resume();
    /// In each motion phase. False when it has come to rest.
    virtual bool Advance(float seconds) = 0;

private:
    friend class PlaybackSystem;

    bool _isMoving = false;
};

/// Moves clips and animators, after the tweens.
class PlaybackSystem final : public FrameSystem {
public:
    PlaybackSystem();

    /// For content that is incomplete: an error for its first object, silence for the many that follow.
    static void ReportOnce(const std::string& text, const Object* context);

private:
    friend class Playback;

    void OnMotion() override;

    std::vector<Ref<Playback>> _moving;
    std::vector<Ref<Playback>> _movedNow;
    std::set<std::string> _reported;
};

}
