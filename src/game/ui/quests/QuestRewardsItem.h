#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Asset.h"
#include "engine/animation/Clip.h"

namespace Morvane::Core {
class MovementSequence;
}

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Game {

/// A gift on the progress bar of the quests. When it is earned, it flies away and opens.
class QuestRewardsItem final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<QuestRewardsItem>& type);

    /// Until the animation has ended.
    Engine::Routine PlayPing();
    /// Until it has arrived.
    Engine::Routine Flight(Engine::Vector3 position);
    void PlayOpen();

private:
    Engine::Ref<Core::MovementSequence> _movementSequence;
    Engine::Ref<Engine::ClipPlayer> _animation;
    Engine::AssetRef<Engine::Clip> _pingAnimation;
    Engine::AssetRef<Engine::Clip> _openAnimation;
    Engine::AssetRef<Engine::Clip> _flightAnimation;
};

}
