/*
 * Brings the current chapter's room buttons into the scene as part of its loading. Load takes the
 * chapter from the progression manager, gets that chapter's list from the factory asset and asks
 * for the template of each button. The process it returns has two stages: the first waits for the
 * loads together, the second makes the buttons as children of this object. Injection has to come
 * before Load, which uses both dependencies.
 */
#include "game/rooms/RoomButtonsContainer.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(RoomButtonsList);
REGISTER_TYPE(RoomButtonsFactory);
REGISTER_TYPE(RoomButtonsContainer);

void RoomButtonsList::Describe(Engine::TypeBuilder<RoomButtonsList>& type)
{
    type.Field("_buttons", &RoomButtonsList::_buttons);
}

void RoomButtonsFactory::Describe(Engine::TypeBuilder<RoomButtonsFactory>& type)
{
    type.Field("_roomButtonsMap", &RoomButtonsFactory::_roomButtonsMap);
}

void RoomButtonsContainer::Describe(Engine::TypeBuilder<RoomButtonsContainer>& type)
{
    type.Field("_roomButtonsFactory", &RoomButtonsContainer::_roomButtonsFactory);
}

void RoomButtonsContainer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager, _instantiator);
}

Core::AsyncProcess RoomButtonsContainer::Load()
{
    const auto& chapter = _progressionManager->GetCurrentChapterData()->GetChapterId();
    // Both stages run after Load may have returned, so each lambda keeps its own copy of these
    // shared pointers.
    std::vector<std::shared_ptr<Core::AssetLoad<Engine::Template>>> loads;
    for (const auto& button : _roomButtonsFactory->GetRoomButtonsList(chapter).GetButtons())
        loads.push_back(button.LoadAsync());
    return Core::SequentialAsyncProcess::Start(
        { { [loads] { return Core::ParallelAsyncProcess::Start({ loads.begin(), loads.end() }); } },
            { [self = Engine::Ref(this), loads]() -> Core::AsyncProcess {
                // The container can be gone by the time the loads end, so self is checked for each
                // button. A load without an asset is passed over, and the others are still made in
                // the order of the list, whichever arrived first.
                for (const auto& load : loads)
                    if (self && load->GetAsset())
                        self->_instantiator->Instantiate(
                            load->GetAsset()->GetRoot(), &self->GetObject(), Engine::Placement::KeepLocal);
                return nullptr;
            } } });
}

}
