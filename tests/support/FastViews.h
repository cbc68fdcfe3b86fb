#pragma once

#include "engine/SceneObject.h"

#include <memory>
#include <vector>

namespace Morvane::Match3 {

class ChipComponent;
class GridSystem;

/// Gives all chips views without a picture, which hold each movement and each impact for one step.
class FastViews {
public:
    ~FastViews();

    /// For chips that will be made, and for those that are on the board already.
    void SetEnabled(bool isEnabled, const GridSystem* board);

private:
    /// A kind of chip, with the view that content gives it and the other one.
    struct Kind {
        Engine::Ref<ChipComponent> Template;
        Engine::Ref<Engine::SceneObject> OwnView;
        std::unique_ptr<Engine::SceneObject> FastView;
    };

    void FindKinds();

    std::vector<Kind> _kinds;
    bool _isEnabled = false;
};

}
