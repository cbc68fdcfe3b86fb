#pragma once

#include "engine/Component.h"
#include "engine/input/Keyboard.h"

#include <vector>

namespace Morvane::Engine {

/// Keys that click the widget beside it, whenever the player could click its middle himself.
class WidgetKeys final : public Component {
public:
    static void Describe(TypeBuilder<WidgetKeys>& type);

private:
    void OnEnabled() override;
    void OnKeyPressed(Key key);

    std::vector<Key> _keys;
};

}
