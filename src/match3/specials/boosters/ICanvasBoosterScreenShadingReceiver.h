#pragma once

namespace Morvane::Match3 {

/// A canvas that is shaded with the screen while a booster is in the player's hand.
class ICanvasBoosterScreenShadingReceiver {
public:
    virtual ~ICanvasBoosterScreenShadingReceiver() = default;

    virtual void OnShadingShowing() = 0;
    virtual void OnShadingHidden() = 0;
};

}
