#pragma once

#include "engine/Object.h"

#include <memory>
#include <string>

namespace Morvane::Core {

/// Names a context in logs and tools.
class ContextId final : public Engine::Object {
public:
    explicit ContextId(std::string id)
        : _id(std::move(id))
    {
    }
    /// The scene's name with a number that no other scene of this run has had: "Home[3]".
    static std::shared_ptr<ContextId> ForScene(const std::string& scene)
    {
        static int next = 0;
        return std::make_shared<ContextId>(scene + "[" + std::to_string(next++) + "]");
    }

    const std::string& GetId() const { return _id; }

private:
    std::string _id;
};

}
