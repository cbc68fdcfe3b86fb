#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/animation/Tween.h"
#include "engine/ui/PointerEvent.h"

namespace Morvane::Core {
class GameControlsSystem;
class TransformLookupSystem;
}

namespace Morvane::Game {

/// Lets the player turn the pet about, by dragging across this object or by holding one of two buttons. It turns back
/// when he lets go.
class PetRotator final : public Core::BaseBehaviour, public Core::IInjectable, public Engine::IDragTarget {
public:
    static void Describe(Engine::TypeBuilder<PetRotator>& type);

    // For the pointer events of the two buttons
    void OnLeftPointerDown() { BeginTurning(-_rotationSpeed); }
    void OnLeftPointerUp() { StopRotation(); }
    void OnLeftPointerEnter() { OnButtonEntered(); }
    void OnRightPointerDown() { BeginTurning(_rotationSpeed); }
    void OnRightPointerUp() { StopRotation(); }
    void OnRightPointerEnter() { OnButtonEntered(); }

    /// To how the pet rests, at so many degrees a second; 0 for the usual speed. Ends early when the player turns it.
    Engine::Tween RotateToZero(float rotationSpeed = 0);
    void StopRotation();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;
    void OnDragBegun(const Engine::PointerEvent& event) override;
    void OnDragged(const Engine::PointerEvent& event) override;
    void OnDragEnded(const Engine::PointerEvent& event) override;

    void BeginTurning(float speed);
    void OnButtonEntered();
    void Turn(float degrees);
    /// Degrees from how it rests.
    float GetTurn() const;
    void EnableMode();

    Engine::AssetRef<Core::TransformLookupId> _transformRotateId;
    float _dragSensitivity = 0.3f; ///< degrees for each pixel
    float _idleRotationSpeed = 1; ///< degrees a second, when it turns back
    float _initialY = 180;
    float _rotationSpeed = 60; ///< degrees a second, while a button is held
    float _largestTurn = 180; ///< degrees to each side; 180 for all the way round
    Core::GameControlsModeRef _rotateGameMode; ///< while the player turns the pet

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Engine::Transform> _transformToRotate;
    Engine::Tween _backRotation;
    Core::Token _rotatingMode;
    bool _isDragging = false;
    float _heldSpeed = 0; ///< of the button that is held
};

}
