#pragma once

#include "engine/content/ContentValue.h"

namespace Morvane::Engine {

/// A list that nobody keeps, in alphabetical order of the paths: { "all": "QuestAsset" } stands for every asset of that
/// class and of those derived from it, { "all": "RoomId", "with": "./room" } for pairs of each with another asset. With
/// "./" in front, that is the file of this name in its own folder, and those without one are left out.
namespace GatheredList {
    bool IsOne(const ContentValue& value);
    /// The list as if it were written out. An asset that can't be loaded is left out; the log says why.
    ContentValue Gather(const ContentValue& value);
}

}
