/*
 * Declares a hint that lasts from Spawn to PutAway or Remove and can be shown and hidden many
 * times in between. Its settings are described as fields, while Spawn sets the three references at
 * the end.
 */
#pragma once

#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"
#include "engine/Routine.h"
#include "engine/Vector.h"

#include <optional>
#include <string>

namespace Morvane::Core {
class Instantiator;
class TransformLookupSystem;
}

namespace Morvane::Engine {
class Animator;
class SceneObject;
class Transform;
}

namespace Morvane::Game {

class TapToContinueRectTransformProvider;

/// Shows the player where to begin, whenever he does nothing.
class CareHint final {
public:
    static void Describe(Engine::TypeBuilder<CareHint>& type);

    void Spawn(Core::Instantiator& instantiator, const Core::TransformLookupSystem& places);
    bool IsThere() const { return bool(_finger); }

    void PointAt(Engine::Transform& target, std::optional<Engine::Vector2> goal = std::nullopt);
    // True from PointAt until Hide, even if the animator is still on its way to hidden.
    bool IsSeen() const;
    /// While the player is at work.
    void Hide();
    /// Ends when it can't be seen any more.
    Engine::Routine PutAway();
    void Remove();

private:
    Engine::Ref<Engine::SceneObject> _template;
    // When it is empty, Spawn uses the place that serves all games.
    Engine::AssetRef<Core::TransformLookupId> _tapToContinueParentId;
    std::string _tapToContinueShowParamName = "Show";
    // PutAway removes the hint once the animator has reached this state.
    std::string _tapToContinueHiddenStateName = "Hidden";
    Engine::Vector2 _fingerUiOffset;

    Engine::Ref<Core::Instantiator> _instantiator;
    // Empty while there is no hint; IsThere and PointAt go by it.
    Engine::Ref<TapToContinueRectTransformProvider> _finger;
    Engine::Ref<Engine::Animator> _animator;
};

}
