/*
 * Reads the dirt value from the current pet's named renderer in every update and turns it into the
 * opacity of this object's own renderer. Without a pet the last colour stays.
 */
#include "game/pet/WashedWithPet.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(WashedWithPet);

void WashedWithPet::Describe(Engine::TypeBuilder<WashedWithPet>& type)
{
    type.Field("_rendererName", &WashedWithPet::_rendererName)
        .Field("_dirtFactorParamName", &WashedWithPet::_dirtFactorParamName)
        .Field("_dirtiest", &WashedWithPet::_dirtiest);
}

void WashedWithPet::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

void WashedWithPet::OnUpdate()
{
    const auto pet = _petManager->GetCurrentPet();
    if (!pet)
        return;
    const float dirt = pet->GetBody().GetRenderer(_rendererName).GetCurrent().Get(_dirtFactorParamName);
    // White leaves the picture's own colours; only alpha changes. With `_dirtiest` at 0.8, dirt of
    // 0.4 gives 0.5, and more than 0.8 stays at 1.
    GetObject().Get<Engine::Renderer>()->SetColor({ 1, 1, 1, std::min(dirt / _dirtiest, 1.f) });
}

}
