/*
 * Fills a format with two numbers and writes it into a label of the panel.
 */
#include "game/care/CareCounter.h"

#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

void CareCounter::Describe(Engine::TypeBuilder<CareCounter>& type)
{
    type.Base<CarePanel>().Field("counterFormat", &CareCounter::_counterFormat);
}

void CareCounter::SetCount(int count, int requiredCount)
{
    // Spawn must come first. With the default format, 2 of 5 reads 2 / 5.
    GetPanel()->GetInChildren<Engine::TextLabel>()->SetText(Engine::FormatText(_counterFormat, count, requiredCount));
}

}
