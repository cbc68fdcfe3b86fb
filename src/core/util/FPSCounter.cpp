/*
 * Shows the average frame rate over short intervals in a label. OnUpdate gathers time and frames
 * until the interval has run out, then writes the result and starts afresh. A button in the
 * developer panel switches the whole object on and off.
 */
#include "core/util/FPSCounter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/FrameRateController.h"
#include "engine/Clock.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Core {

REGISTER_TYPE(FPSCounter);

void FPSCounter::Describe(Engine::TypeBuilder<FPSCounter>& type)
{
    type.Field("_category", &FPSCounter::_category)
        .Field("_updateInterval", &FPSCounter::_updateInterval)
        .Field("_format", &FPSCounter::_format)
        .Field("_text", &FPSCounter::_text);
}

void FPSCounter::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_cheatPanel);
    // Optional: without it the format's third value is 0.
    _frameRateController = container.ResolveOptional<FrameRateController>();
}

void FPSCounter::Init() { _cheatPanel->AddDrawer(_category, { this, &FPSCounter::DrawSwitcher }); }

void FPSCounter::OnUpdate()
{
    _timeLeft -= Engine::Clock::GetDelta();
    _seconds += Engine::Clock::GetDelta();
    ++_frameCount;
    if (_timeLeft > 0)
        return;
    // Divides by the time really passed, not by the interval. With frames of 0.03 s and an
    // interval of 0.1 s, the fourth frame ends it: 4 / 0.12 gives 33.3 FPS and 30 ms.
    const float framesPerSecond = float(_frameCount) / _seconds;
    _text->SetText(Engine::FormatText(_format, framesPerSecond, 1000 / framesPerSecond,
        _frameRateController ? _frameRateController->GetFrameRate() : 0));
    _seconds = 0;
    _frameCount = 0;
    _timeLeft = _updateInterval;
}

void FPSCounter::DrawSwitcher(Engine::DebugPage& page)
{
    if (page.Button("Show FPS"))
        GetObject().SetActive(!GetObject().IsActiveSelf());
}

}
