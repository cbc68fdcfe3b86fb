#pragma once

#include "core/app/DataId.h"

namespace Morvane::Game {

/// Stands for a chapter.
class ProgressionChapterId final : public Core::DataId { };

/// Stands for an episode.
class ProgressionEpisodeId final : public Core::DataId { };

}
