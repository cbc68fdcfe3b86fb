#pragma once

#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// A score for a compliment that designers can hand on.
class ComplimentScoreAsset final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ComplimentScoreAsset>& type);

    int GetScore() const { return _score; }

private:
    int _score = 0;
};

}
