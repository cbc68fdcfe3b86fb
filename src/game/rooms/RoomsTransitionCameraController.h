#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/general/Token.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/Routine.h"
#include "engine/animation/Tween.h"

#include <cstdint>

namespace Morvane::Engine {
class Camera;
}

namespace Morvane::Game {

/// Blends from one view of the home to the next. From room to room, that is done behind a curtain.
class RoomsTransitionCameraController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<RoomsTransitionCameraController>& type);

    /// Ends when nothing can be seen any more.
    Engine::Routine Cover() { return _curtain->PlayToEnd(Core::SimpleAnimationType::Show); }
    Engine::Routine Uncover() { return _curtain->PlayToEnd(Core::SimpleAnimationType::Hide); }

    /// The camera glides to the place, and back when the token goes. The smaller the place's scale, the nearer it
    /// comes, but it never looks beyond the room.
    Core::Token Approach(const Engine::Transform& place);
    bool IsBlending() const { return _blend.IsRunning(); }

private:
    /// Another window may show less of the room.
    void OnUpdate() override;
    void Glide(Engine::Vector3 position, float scale);
    Engine::Vector3 FindPlace(const Engine::Camera& camera) const;

    Engine::Ref<Core::SimpleAnimation> _curtain;
    float _blendSeconds = 0.5f;

    Engine::Tween _blend;
    // Where the camera was sent last
    Engine::Vector3 _position;
    float _scale = 1;
    uint32_t _displayVersion = 0;
};

}
