/*
 * Offers one shared process that is complete from its construction, so handlers for its completion
 * run at once and are not stored.
 */
#pragma once

#include "core/app/async/BaseAsyncProcess.h"

namespace Morvane::Core {

/// For operations that have nothing to wait for.
class CompletedAsyncProcess final : public BaseAsyncProcess {
public:
    static AsyncProcess GetInstance()
    {
        static const auto instance = std::make_shared<CompletedAsyncProcess>();
        return instance;
    }

    CompletedAsyncProcess() { OnCompleted(); }
    float GetProgress() const override { return 1; }
};

}
