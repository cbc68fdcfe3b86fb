/*
 * Registers the asset that pairs a level with its tutorial template, and describes both references
 * for the type builder.
 */
#include "match3/tutorial/TutorialSelectionData.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialSelectionData);

void TutorialSelectionData::Describe(Engine::TypeBuilder<TutorialSelectionData>& type)
{
    type.Field("_levelReference", &TutorialSelectionData::_levelReference)
        .Field("_tutorialTemplate", &TutorialSelectionData::_tutorialTemplate);
}

}
