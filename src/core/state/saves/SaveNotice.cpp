/*
 * Each update turns three scene objects on or off from the save manager's trouble and the state of
 * the packs. The two notices of a loss share one countdown, so once it is used up neither shows
 * again, while the one for a failed write stays as long as its trouble lasts.
 */
#include "core/state/saves/SaveNotice.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Clock.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/Packs.h"

namespace Morvane::Core {

REGISTER_TYPE(SaveNotice);

void SaveNotice::Describe(Engine::TypeBuilder<SaveNotice>& type)
{
    type.Field("_notWritten", &SaveNotice::_notWritten)
        .Field("_lost", &SaveNotice::_lost)
        .Field("_packLost", &SaveNotice::_packLost)
        .Field("_secondsForLost", &SaveNotice::_secondsForLost);
}

void SaveNotice::InjectDependencies(DependencyContainer& container) { _saveManager = container.Resolve<SaveManager>(); }

void SaveNotice::OnUpdate()
{
    const auto trouble = _saveManager->GetTrouble();
    const bool isLost = trouble == SaveManager::Trouble::Lost && _secondsForLost > 0;
    const bool isPackLost = Engine::Packs::IsAnyLost() && _secondsForLost > 0;
    if (isLost || isPackLost)
        _secondsForLost -= Engine::Clock::GetUnscaledDelta();
    _notWritten->SetActive(trouble == SaveManager::Trouble::NotWritten);
    _lost->SetActive(isLost);
    // When both are lost, only the notice of the save shows, and the time it takes is gone for
    // this one too.
    _packLost->SetActive(isPackLost && !isLost);
}

}
