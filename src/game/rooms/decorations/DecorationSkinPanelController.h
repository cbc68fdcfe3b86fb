#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Routine.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Engine {
class ScrollView;
}

namespace Morvane::Game {

/// The content of a scroll view that takes the buttons of the looks. With many of them it can be scrolled, and shows
/// the marked one.
class DecorationSkinPanelController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<DecorationSkinPanelController>& type);

private:
    void OnEnabled() override { OnChildrenChanged(); }
    void OnChildrenChanged() override;

    int GetButtonCount() const;
    Engine::Routine ScrollToActive();
    void ScrollToIndex(int index);

    Engine::Ref<Engine::ScrollView> _scroll;
    int _enableScrollOnAmount = 4;
    Engine::WiredEvent<> _onEnable;
    Engine::WiredEvent<> _onDisable;
};

}
