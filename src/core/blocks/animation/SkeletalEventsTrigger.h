#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/content/WiredEvent.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class Clip;
}

namespace Morvane::Core {

/// Calls what content has wired when the figure beside it begins or ends a clip, and for events within its clips. Such
/// an event calls `OnEventOccured` with its name.
class SkeletalEventsTrigger final : public BaseBehaviour {
public:
    struct EventEntry {
        static void Describe(Engine::TypeBuilder<EventEntry>& type);

        std::string Name;
        Engine::WiredEvent<> Occured;
    };
    struct AnimationEntry {
        static void Describe(Engine::TypeBuilder<AnimationEntry>& type);

        std::string Name;
        Engine::WiredEvent<> Started;
        Engine::WiredEvent<> Ended;
    };

    static void Describe(Engine::TypeBuilder<SkeletalEventsTrigger>& type);

    void OnEventOccured(const std::string& name);

private:
    void OnEnabled() override;
    void OnAnimationStarted(const Engine::Clip& clip) { Raise(clip, &AnimationEntry::Started); }
    void OnAnimationEnded(const Engine::Clip& clip) { Raise(clip, &AnimationEntry::Ended); }
    void Raise(const Engine::Clip& clip, Engine::WiredEvent<> AnimationEntry::* event) const;

    std::vector<EventEntry> _events;
    std::vector<AnimationEntry> _animations;
};

}
