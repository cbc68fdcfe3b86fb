/*
 * Limits how many characters the label beside it shows, by a progress that is applied on enabling
 * and after each change of fields.
 */
#include "core/blocks/widgets/RichTextTeletypeController.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

#include <climits>
#include <cmath>

namespace Morvane::Core {

REGISTER_TYPE(RichTextTeletypeController);

void RichTextTeletypeController::Describe(Engine::TypeBuilder<RichTextTeletypeController>& type)
{
    type.Field("_progress", &RichTextTeletypeController::_progress);
}

void RichTextTeletypeController::Apply()
{
    const auto label = GetObject().Get<Engine::TextLabel>();
    const auto shown = [&] { return int(std::ceil(_progress * float(label->GetCharacterCount()))); };
    // Rounds up: 0.25 of 10 characters shows 3. From 1 on there is no limit.
    label->SetMaxVisibleCharacters(_progress >= 1 ? INT_MAX : shown());
}

}
