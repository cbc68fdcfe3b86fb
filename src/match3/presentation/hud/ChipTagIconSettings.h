#pragma once

#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "engine/graphics/Picture.h"
#include "match3/board/chip/ChipTag.h"

namespace Morvane::Match3 {

/// The pictures that stand for kinds of chips outside the board.
class ChipTagIconSettings final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ChipTagIconSettings>& type);

    /// None for a kind without one, which is an error in the log.
    Engine::AssetRef<Engine::Picture> GetIcon(const Engine::AssetRef<ChipTag>& tag) const;

private:
    Core::KeyValueList<Engine::AssetRef<ChipTag>, Engine::AssetRef<Engine::Picture>> _chipTagIcons;
};

}
