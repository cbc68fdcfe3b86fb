#pragma once

#include "core/presentation/sound/AudioSystemPlayer.h"
#include "game/care/DraggedTool.h"

namespace Morvane::Engine {
class ParticleSystem;
}

namespace Morvane::Game {

/// A shower head on its hose. It glides after the player's finger, back to its place when he lets go, and gives water
/// while he holds it.
class ShowerController final : public DraggedTool {
public:
    static void Describe(Engine::TypeBuilder<ShowerController>& type);

    /// Whenever the head has moved or stands in the player's hand; once a frame at most.
    Engine::Event<> BubblesDetecting;

    /// Whether the line of the water passes near a point of the world.
    bool Reaches(Engine::Vector2 point) const;
    int GetBubbleDetectionCountPerFrame() const { return _bubbleDetectionCountPerFrame; }

    Engine::Routine Hide() override;

private:
    void OnTransformStart() override;
    void OnTransformComplete() override;
    void OnLateUpdate() override;

    void MoveHead();
    /// From the head to where its hose begins.
    Engine::Vector3 GetHoseDirection() const;

    Engine::Ref<Engine::ParticleSystem> _waterDrops;
    float _waterDropsLifeTime = 1.2f; ///< seconds
    Engine::Ref<Core::AudioSystemPlayer> _audioSystemPlayer;
    Engine::Ref<Engine::Transform> _head;
    Engine::Ref<Engine::Transform> _headModel; ///< points along the hose
    Engine::Ref<Engine::Transform> _headTarget; ///< goes with the finger
    Engine::Ref<Engine::Transform> _hoseStartJoint;
    float _showerHeadMinPositionY = 0; ///< in the world
    float _showerHeadMaxPositionY = 0;
    float _headMoveSpeed = 0; ///< units a second
    float _showerHitBubbleRadius = 0;
    int _bubbleDetectionCountPerFrame = 1;

    bool _isHeld = false;
};

}
