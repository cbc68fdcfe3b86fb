#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/ColorGradient.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/Routine.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/PressGesture.h"

#include <functional>
#include <string>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class PrepareFoodBlenderCollisionZoneHelper;
class PrepareFoodBlenderIngredientController;
class PrepareFoodIngredientController;

/// Takes the ingredients, blends them while its button is held, is carried over to the mould and pours itself out.
class PrepareFoodBlenderController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    /// Shows what to do until the player does it: called with yes while he does nothing.
    using Prompt = std::function<void(bool isWanted)>;

    static void Describe(Engine::TypeBuilder<PrepareFoodBlenderController>& type);

    const std::string& GetShownState() const { return _shownAnimState; }
    const Engine::Ref<Engine::Transform>& GetIngredientIntakePoint() const { return _ingredientIntakePoint; }
    Engine::Transform& GetButton() const { return *_button; }
    Engine::Transform& GetContainer() const { return *_blenderHolder; }

    Engine::Routine PlaceIngredient(PrepareFoodIngredientController& ingredient);
    /// Ends when the button was held long enough.
    Engine::Routine BlendIngredients(Prompt prompt);
    /// Ends when the player has carried it into the zone.
    Engine::Routine DragBlender(PrepareFoodBlenderCollisionZoneHelper& zone, Prompt prompt);
    /// Ends when it begins to flow; the blender then goes by itself.
    Engine::Routine PourSlurry();

    void StartPouring();
    void StopPouring() { _pouringParticles->Stop(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void OnBlenderButtonPressed();
    void OnBlenderButtonReleased();
    void ConsumeIngredients();
    void ShowProgress() const;
    Engine::Routine PourAndGo();

    Engine::Ref<Engine::Animator> _animator;
    Engine::Ref<Engine::Transform> _ingredientIntakePoint;
    std::vector<Engine::Ref<Engine::Transform>> _ingredientsPositions; ///< one for each that it can hold
    std::string _ingredientShownAnimState = "Shown";
    std::string _shownAnimState = "Shown";
    std::string _pourSlurryAnimTrigger = "Pour";
    std::string _hideAnimTrigger = "Hide";
    std::string _startBlendAnimTrigger = "StartBlend";
    std::string _endBlendAnimTrigger = "EndBlend";
    std::string _blendingAnimState = "Blending";
    std::string _hiddenAnimState = "Hidden";
    float _requiredBlendingTime = 2;
    Engine::Ref<Engine::Transform> _button;
    Engine::Ref<Engine::PressGesture> _pressGesture;
    Engine::Ref<Engine::Transform> _blenderHolder; ///< what is carried
    Engine::Ref<Engine::SpriteRenderer> _liquid;
    Core::ColorGradient _liquidColors; ///< by how much is blended
    Engine::Ref<Engine::ParticleSystem> _pouringParticles;
    Engine::Ref<Core::AudioSystemPlayer> _blendingSoundPlayer;

    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Engine::Ref<PrepareFoodBlenderIngredientController>> _blenderIngredients;
    float _blenderProgress = 0; ///< seconds
    bool _isPointerHolding = false;
    bool _hasPouringStarted = false;
};

}
