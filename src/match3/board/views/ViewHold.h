#pragma once

#include "core/app/invocation/DeferredInvocation.h"

#include <memory>

namespace Morvane::Match3 {

/// A view's hold on a rule of the board, which waits until something has been shown. No rule waits longer than
/// `LongestSeconds`: then the hold lets go by itself, with an error in the log.
class [[nodiscard]] ViewHold {
public:
    static constexpr float LongestSeconds = 5;

    ViewHold() = default;
    ViewHold(Engine::Object& view, const Core::Hold& rule);
    ViewHold(ViewHold&&) = default;
    ViewHold& operator=(ViewHold&&) = default;

    /// Whether the rule still waits for it.
    explicit operator bool() const { return _rule && *_rule; }
    /// Does nothing when nobody waits any more.
    void Release();

    /// For the log, when a clip or state has ended without the event for which the view has kept the rule waiting.
    static void ReportMissingEvent(const Engine::Object& view, const std::string& event);

private:
    class Watch;

    std::shared_ptr<Core::Hold> _rule;
};

}
