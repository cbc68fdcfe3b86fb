#include "game/pet/FirstBath.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/models/ModelRenderer.h"
#include "game/progression/quests/QuestManager.h"

namespace Morvane::Game {

REGISTER_TYPE(FirstBath);

void FirstBath::Describe(Engine::TypeBuilder<FirstBath>& type)
{
    type.Field("_quest", &FirstBath::_quest).Field("_dirtFactor", &FirstBath::_dirtFactor);
}

void FirstBath::InjectDependencies(Core::DependencyContainer& container)
{
    _questManager = container.Resolve<QuestManager>();
}

void FirstBath::OnEnabled()
{
    const auto quest = _questManager->GetQuest(_quest);
    SetDirt(quest && quest->IsOpen() ? _dirtFactor : 0);
}

void FirstBath::SetDirt(float factor) { GetObject().Get<Engine::ModelRenderer>()->Values.Set("_DirtFactor", factor); }

}
