#pragma once

#include "engine/Asset.h"
#include "engine/Color.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// How a chip's view is drawn for a while in place of its usual look.
class ChipMaterial final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ChipMaterial>& type);

    Engine::Color GetColor() const { return _color; }

private:
    Engine::Color _color;
};

}
