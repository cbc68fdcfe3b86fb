/*
 * Changes the look of a flying object along its way. The tweeners get the part of the flight done
 * from their common base class and write scale, colour or opacity to their targets, working each
 * value out afresh from that part. The graphic variant also brings back the first colours on being
 * enabled, and the alpha setter stands apart, acting once at each start of the sequence.
 */
#include "core/blocks/movement/MovementSequenceTweeners.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(MovementSequenceScaler);
REGISTER_TYPE(MovementSequenceMaterialColorTweener);
REGISTER_TYPE(MovementSequenceGraphicColorTweener);
REGISTER_TYPE(MovementSequenceCanvasGroupAlphaTweener);
REGISTER_TYPE(MovementSequenceAlphaSetter);

void MovementSequenceScaler::Describe(Engine::TypeBuilder<MovementSequenceScaler>& type)
{
    type.Base<MovementSequenceVisualization<Engine::Transform>>()
        .Field("_startLocalScale", &MovementSequenceScaler::_startLocalScale)
        .Field("_finishLocalScale", &MovementSequenceScaler::_finishLocalScale)
        .Field("_curve", &MovementSequenceScaler::_curve);
}

void MovementSequenceScaler::UpdateVisualization(float part)
{
    // The curve multiplies the blended scale: from 1 to 0.5, halfway gives 0.75, and a curve value
    // of 1.2 there makes it 0.9. The default curve is 1 throughout and leaves the blend as it is.
    for (const auto& target : GetTargets())
        target->SetLocalScale(Lerp(_startLocalScale, _finishLocalScale, part) * _curve.Evaluate(part));
}

void MovementSequenceMaterialColorTweener::Describe(Engine::TypeBuilder<MovementSequenceMaterialColorTweener>& type)
{
    type.Base<MovementSequenceVisualization<Engine::Renderer>>().Field(
        "_gradient", &MovementSequenceMaterialColorTweener::_gradient);
}

void MovementSequenceMaterialColorTweener::UpdateVisualization(float part)
{
    for (const auto& target : GetTargets())
        target->SetColor(_gradient.Evaluate(part));
}

// Taken on waking, before a flight has recoloured anything; read at a later enabling, they would
// be the colours the last flight ended with.
void MovementSequenceGraphicColorTweener::OnWake()
{
    for (const auto& target : GetTargets())
        _initialColors.push_back(target->GetColor());
}

void MovementSequenceGraphicColorTweener::OnEnabled()
{
    MovementSequenceVisualization::OnEnabled();
    // Colours and targets are matched by index, so the list of targets must keep its order and not
    // shrink after waking. This comes after the base class's own enabling, so these colours have
    // the last word.
    for (size_t i = 0; i < _initialColors.size(); ++i)
        GetTargets()[i]->SetColor(_initialColors[i]);
}

void MovementSequenceCanvasGroupAlphaTweener::Describe(
    Engine::TypeBuilder<MovementSequenceCanvasGroupAlphaTweener>& type)
{
    type.Base<MovementSequenceVisualization<Engine::CanvasGroup>>().Field(
        "_curve", &MovementSequenceCanvasGroupAlphaTweener::_curve);
}

void MovementSequenceCanvasGroupAlphaTweener::UpdateVisualization(float part)
{
    // A curve may swing past its ends; 1.1 is shown as 1 and -0.2 as 0.
    for (const auto& target : GetTargets())
        target->SetAlpha(std::clamp(_curve.Evaluate(part), 0.f, 1.f));
}

void MovementSequenceAlphaSetter::Describe(Engine::TypeBuilder<MovementSequenceAlphaSetter>& type)
{
    type.Field("_alpha", &MovementSequenceAlphaSetter::_alpha);
}

void MovementSequenceAlphaSetter::OnEnabled()
{
    // The sequence has to be on the same object. The subscription lasts while this is enabled, so
    // enabling it again does not add a second one.
    GetObject().Get<MovementSequence>()->Started.Add(WhileEnabled(this), &MovementSequenceAlphaSetter::OnStarted);
}

void MovementSequenceAlphaSetter::OnStarted()
{
    const auto image = GetObject().Get<Engine::Image>();
    // Red, green and blue are kept; only the opacity is replaced.
    image->SetColor(image->GetColor().WithAlpha(_alpha));
}

}
