/*
 * Looks up the simple animation player on its own object at each enabling and has it play the
 * configured type, Show unless content says otherwise.
 */
#include "core/blocks/animation/PlayAnimationOnEnable.h"

#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(PlayAnimationOnEnable);

void PlayAnimationOnEnable::Describe(Engine::TypeBuilder<PlayAnimationOnEnable>& type)
{
    type.Field("_defaultAnimationType", &PlayAnimationOnEnable::_defaultAnimationType);
}

void PlayAnimationOnEnable::OnEnabled()
{
    // An object without a player is left alone.
    if (const auto player = GetObject().Get<ISimpleAnimationPlayer>())
        player->Play(_defaultAnimationType);
}

}
