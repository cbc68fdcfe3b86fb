#pragma once

#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// Names why a chip is blocked: a pending match, its creation, a veil over it.
class BlockReason final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<BlockReason>&) { }
};

}
