#pragma once

#include "core/presentation/animation/ColorGradient.h"
#include "core/presentation/movement/MovementSequenceVisualization.h"
#include "engine/Curve.h"
#include "engine/graphics/Renderer.h"

namespace Morvane::Engine {
class CanvasGroup;
}

namespace Morvane::Core {

/// Lets a flying object shrink or grow on its way, say to the size of the counter that it flies to.
class MovementSequenceScaler final : public MovementSequenceVisualization<Engine::Transform> {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceScaler>& type);

private:
    void UpdateVisualization(float part) override;

    Engine::Vector3 _startLocalScale = Engine::Vector3::One();
    Engine::Vector3 _finishLocalScale = Engine::Vector3::One();
    Engine::Curve _curve = Engine::Curve::Linear(0, 1, 1, 1); ///< a factor for both
};

/// Recolours what is seen of a flying object.
class MovementSequenceMaterialColorTweener : public MovementSequenceVisualization<Engine::Renderer> {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceMaterialColorTweener>& type);

private:
    void UpdateVisualization(float part) final;

    ColorGradient _gradient;
};

/// The same; each flight begins in the colours from before the first one.
class MovementSequenceGraphicColorTweener final : public MovementSequenceMaterialColorTweener {
private:
    void OnWake() override;
    void OnEnabled() override;

    std::vector<Engine::Color> _initialColors;
};

/// Lets canvas groups of a flying object fade.
class MovementSequenceCanvasGroupAlphaTweener final : public MovementSequenceVisualization<Engine::CanvasGroup> {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceCanvasGroupAlphaTweener>& type);

private:
    void UpdateVisualization(float part) override;

    Engine::Curve _curve = Engine::Curve::Linear(0, 1, 1, 1);
};

/// Shows the image beside it as faint as it shall be whenever the sequence beside it starts.
class MovementSequenceAlphaSetter final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<MovementSequenceAlphaSetter>& type);

private:
    void OnEnabled() override;
    void OnStarted();

    float _alpha = 1;
};

}
