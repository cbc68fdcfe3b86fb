#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"

#include <string>

namespace Morvane::Game {

/// The id that analytics send with everything that happens in one attempt at a level.
class Match3SessionIdProvider final : public Core::BaseBehaviour, public Core::IInitable, public Core::IDisposable {
public:
    /// All zeros outside of an attempt.
    const std::string& GetGuid() const { return _guid; }

private:
    static constexpr const char* EmptyGuid = "00000000-0000-0000-0000-000000000000";

    void Init() override;
    void Dispose() override { _guid = EmptyGuid; }

    std::string _guid = EmptyGuid;
};

}
