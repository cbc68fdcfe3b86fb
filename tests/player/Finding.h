#pragma once

#include "player/Session.h"

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Morvane {

/// What is needed to see a fault again: saves, and the sessions that begin with them.
struct Finding {
    std::filesystem::path Saves;
    std::vector<Session> Sessions;
    std::string Fault;

    /// The text without its numbers, which differ from time to time.
    static std::string GetKind(const std::string& fault);
    static void CopySaves(const std::filesystem::path& source, const std::filesystem::path& target);

    void Write(const std::filesystem::path& folder) const;
    static Finding Read(const std::filesystem::path& folder);

    /// Plays it again, and gives all faults that come up. The file gets a picture of the end.
    std::vector<std::string> Repeat(const std::string& picture = {}) const;
    /// Leaves out whatever the fault does not need. The folder always has the shortest so far.
    void Shorten(const std::filesystem::path& folder);

private:
    Finding Without(size_t session, size_t first, size_t count) const;
    bool IsThere() const;
    /// The first that still has the fault. All are tried side by side.
    static std::optional<size_t> FindFirst(const std::vector<Finding>& attempts);
};

}
