/*
 * Writes the time until the next life into a label, set into a localized text. Init takes the
 * injected lives, and Initialize can put another model in their place. While the presenter is
 * enabled, RestoreUpdated drives Update, and enabling it writes the text at once.
 */
#include "game/ui/items/LivesTimerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/LivesInstance.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(LivesTimerPresenter);

void LivesTimerPresenter::Describe(Engine::TypeBuilder<LivesTimerPresenter>& type)
{
    type.Field("_timeFormat", &LivesTimerPresenter::_timeFormat)
        .Field("_textId", &LivesTimerPresenter::_textId)
        .Field("_timeCeilShift", &LivesTimerPresenter::_timeCeilShift);
}

void LivesTimerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localizationSystem, _countedItemInstanceContainer, _lives);
}

void LivesTimerPresenter::Init()
{
    _text = GetObject().Get<Engine::TextLabel>();
    _livesInstance = _countedItemInstanceContainer->GetInstance<Core::LivesInstance>(_lives);
}

void LivesTimerPresenter::Initialize(Core::Lives& model)
{
    // The handler lasts as long as the presenter is enabled, whichever instance it hangs on, so it
    // has to be taken off the former one here.
    if (_livesInstance)
        _livesInstance->RestoreUpdated.Remove(this, &LivesTimerPresenter::Update);
    _livesInstance = _countedItemInstanceContainer->FindInstance<Core::LivesInstance>(model);
    // A presenter that is already enabled connects to the new instance here; a disabled one does
    // so when it is enabled.
    if (IsActiveAndEnabled())
        OnEnabled();
}

void LivesTimerPresenter::OnEnabled()
{
    if (!_livesInstance)
        return;
    _livesInstance->RestoreUpdated.Add(WhileEnabled(this), &LivesTimerPresenter::Update);
    Update();
}

void LivesTimerPresenter::Update()
{
    if (!IsActiveAndEnabled())
        return;
    // The format cuts off fractions, and the shift turns that into rounding up: with 999 ms, 4.2 s
    // becomes 5.199 s and shows as 00:05, while exactly 4 s stays 00:04.
    const auto time = _livesInstance->GetTimeToRestore() + _timeCeilShift;
    _text->SetText(Engine::FormatText(
        _localizationSystem->Localize(_textId, this), Engine::FormatValue(time).ToText(_timeFormat)));
}

}
