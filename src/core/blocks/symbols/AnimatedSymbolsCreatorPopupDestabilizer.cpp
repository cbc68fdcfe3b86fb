/*
 * Reports instability while the symbols creator on the same object is in its InProgress state.
 * Each change of state asks IsStable again and tells the base class the result.
 */
#include "core/blocks/symbols/AnimatedSymbolsCreatorPopupDestabilizer.h"

#include "core/presentation/symbols/AnimatedSymbolsCreator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatedSymbolsCreatorPopupDestabilizer);

bool AnimatedSymbolsCreatorPopupDestabilizer::IsStable() const
{
    return GetObject().Get<AnimatedSymbolsCreator>()->GetState() != AnimatedSymbolsCreator::AnimationState::InProgress;
}

void AnimatedSymbolsCreatorPopupDestabilizer::OnEnabled()
{
    // This override replaces the base version, whose own work would not run without the call.
    PopupDestabilizer::OnEnabled();
    GetObject().Get<AnimatedSymbolsCreator>()->StateChanged.Add(
        WhileEnabled(this), &AnimatedSymbolsCreatorPopupDestabilizer::OnStateChanged);
}

void AnimatedSymbolsCreatorPopupDestabilizer::OnStateChanged()
{
    if (IsStable())
        HandleStabilized();
    else
        HandleDestabilized();
}

}
