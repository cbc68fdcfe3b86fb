#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/SceneObject.h"
#include "engine/animation/ClipPlayer.h"

#include <vector>

namespace Morvane::Engine {
struct Pointer;
}

namespace Morvane::Game {

/// Shows one page of several. A swipe turns them, and so do buttons.
class PageTurner final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PageTurner>& type);

    void ShowNext() { Turn(1); }
    void ShowPrevious() { Turn(-1); }

private:
    /// What is only seen with it, or with others that name it too.
    struct Page {
        static void Describe(Engine::TypeBuilder<Page>& type);

        std::vector<Engine::Ref<Engine::SceneObject>> Shown;
    };

    void OnEnabled() override;
    void OnReleased(const Engine::Pointer& pointer);
    /// Nothing lies behind the last page.
    void Turn(int step);
    void Update();

    std::vector<Page> _pages;
    Engine::Ref<Engine::ClipPlayer> _turning; ///< plays its clip for each new page

    int _current = 0;
};

}
