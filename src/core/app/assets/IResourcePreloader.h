#pragma once

#include "core/app/async/BaseAsyncProcess.h"

namespace Morvane::Core {

enum class PreloadStage { MirrorResolving = 0, Default = 1 };

/// Makes something ready before its part of the game is shown. Those of one stage run side by side, the stages one
/// after another.
class IResourcePreloader {
public:
    virtual ~IResourcePreloader() = default;
    virtual PreloadStage GetStage() const { return PreloadStage::Default; }
    /// May give none when there is nothing to wait for.
    virtual AsyncProcess Preload() = 0;
};

}
