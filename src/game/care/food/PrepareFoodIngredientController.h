#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/Easing.h"
#include "engine/Routine.h"
#include "engine/animation/Animator.h"

#include <string>
#include <vector>

namespace Morvane::Game {

class PrepareFoodBlenderController;

/// Something to cut and to blend.
class PrepareFoodIngredientController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PrepareFoodIngredientController>& type);

    const std::string& GetShownState() const { return _shownAnimStateName; }
    /// Where the knife cuts, one place after the other.
    const std::vector<Engine::Ref<Engine::Transform>>& GetSlicingStartLocators() const { return _slicingStartLocators; }
    /// How it lies in the blender.
    const Engine::Ref<Engine::SceneObject>& GetBlenderIngredient() const { return _blenderIngredient; }

    void SlicePiece(int pieceIndex);
    /// Piece after piece flies over; ends when all have arrived.
    Engine::Routine MoveToBlender(Engine::Ref<PrepareFoodBlenderController> blender);

private:
    Engine::Ref<Engine::Animator> _animator;
    std::vector<Engine::Ref<Engine::Transform>> _slicingStartLocators;
    std::vector<Engine::Ref<Engine::SceneObject>> _slices;
    Engine::Ref<Engine::SceneObject> _blenderIngredient;
    Engine::Easing _flightEasing;
    float _sliceFlightTime = 1;
    float _sliceStartFlightOffsetTimer = 0.1f;
    std::string _shownAnimStateName = "Shown";
    std::string _cutAnimTriggerName = "Cut_"; ///< followed by how many cuts are left
    Engine::Ref<Core::AudioSystemPlayer> _movingAudioSystemPlayer;
};

}
