/*
 * Plays a gift's clips and moves it to a target. PlayPing and Flight can be awaited, whereas
 * PlayOpen returns at once.
 */
#include "game/ui/quests/QuestRewardsItem.h"

#include "core/presentation/movement/MovementSequence.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/PlayToEnd.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestRewardsItem);

void QuestRewardsItem::Describe(Engine::TypeBuilder<QuestRewardsItem>& type)
{
    type.Field("_movementSequence", &QuestRewardsItem::_movementSequence)
        .Field("_animation", &QuestRewardsItem::_animation)
        .Field("_pingAnimation", &QuestRewardsItem::_pingAnimation)
        .Field("_openAnimation", &QuestRewardsItem::_openAnimation)
        .Field("_flightAnimation", &QuestRewardsItem::_flightAnimation);
}

void QuestRewardsItem::PlayOpen() { _animation->Play(_openAnimation); }

Engine::Routine QuestRewardsItem::PlayPing() { return Engine::PlayToEnd(_animation, _pingAnimation); }

Engine::Routine QuestRewardsItem::Flight(Engine::Vector3 position)
{
    _animation->Play(_flightAnimation);
    _movementSequence->Move(position);
    // The wait holds its own reference rather than reading the member through this gift. It also
    // ends when the movement component is gone, and it follows the movement, not the length of the
    // flight clip.
    const Engine::Ref movement = _movementSequence;
    co_await Engine::Until([movement] { return !movement || !movement->IsMoving(); });
}

}
