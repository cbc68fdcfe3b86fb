#pragma once

#include "engine/animation/Tween.h"
#include "game/care/DraggedTool.h"

#include <vector>

namespace Morvane::Engine {
class Renderer;
}

namespace Morvane::Game {

/// A magnifying glass. What it looks for grows below it, and it tells what it rests on. When the player lets go, it
/// flies back to its place.
class MagnifyingGlassController final : public DraggedTool {
public:
    static void Describe(Engine::TypeBuilder<MagnifyingGlassController>& type);

    /// In each frame in which the player holds the glass over one of the things.
    Engine::Event<Engine::SceneObject&> Detected;

    /// What it looked for before stays as large as it is.
    void LookFor(std::vector<Engine::Ref<Engine::SceneObject>> things) { _things = std::move(things); }
    /// How well what it rests on can be made out, up to 1.
    void ShowProgress(float progress);

private:
    void OnTransformStart() override;
    void OnTransformComplete() override;
    void OnUpdate() override;

    float GetDistance(const Engine::SceneObject& thing) const;
    void Magnify(Engine::SceneObject& thing) const;

    Engine::Ref<Engine::Transform> _view; ///< goes with the finger
    Engine::Ref<Engine::Transform> _lens; ///< its middle
    Engine::Ref<Engine::Renderer> _light; ///< the brighter, the further it is
    float _castRadius = 1; ///< of what it rests on
    float _lensRadius = 1; ///< of what it magnifies
    float _magnification = 2;
    float _returnTime = 0; ///< seconds

    std::vector<Engine::Ref<Engine::SceneObject>> _things;
    bool _isHeld = false;
    Engine::Tween _return; ///< to its place
};

}
