/*
 * Shows or hides its object by whether one booster is equipped, first in Initialize and then at
 * each change that the shared set reports.
 */
#include "game/ui/level/ChipBoosterEquippedActivityPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/AssetStore.h"

namespace Morvane::Game {

REGISTER_TYPE(ChipBoosterPresenterInitializer);
REGISTER_TYPE(ChipBoosterEquippedActivityPresenter);

void ChipBoosterEquippedActivityPresenter::Describe(Engine::TypeBuilder<ChipBoosterEquippedActivityPresenter>& type)
{
    type.Field("_activeIfUnequipped", &ChipBoosterEquippedActivityPresenter::_activeIfUnequipped);
}

void ChipBoosterEquippedActivityPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_equippedBoosters);
}

void ChipBoosterEquippedActivityPresenter::Init()
{
    // Not bound to the object being enabled, because an object hidden by UpdateView must still
    // hear of the change that shows it again.
    _equippedBoosters->EquippedOrUnequipped.Add(this, &ChipBoosterEquippedActivityPresenter::UpdateView);
}

void ChipBoosterEquippedActivityPresenter::Initialize(Match3::ChipBooster& booster)
{
    _booster = Engine::AssetStore::Current().Load<Match3::ChipBooster>(booster.GetPath());
    UpdateView(_booster);
}

void ChipBoosterEquippedActivityPresenter::UpdateView(const BoosterRef& booster)
{
    // Changes of other boosters, and those before Initialize, are passed over. An equipped booster
    // with _activeIfUnequipped set gives true != true, so the object is hidden.
    if (_booster && booster == _booster)
        GetObject().SetActive(_equippedBoosters->IsEquipped(_booster) != _activeIfUnequipped);
}

}
