#pragma once

#include "engine/graphics/DrawPart.h"

namespace Morvane::Engine {

/// Whatever is below it on its canvas shows, and is touched, only within its rectangle. It must stand upright.
class RectMask final : public DrawPart {
public:
    Kind GetKind() const override { return Kind::Mask; }
};

}
