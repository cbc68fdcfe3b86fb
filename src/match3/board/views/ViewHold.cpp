/*
 * Makes a rule of the board wait for a view, but not for ever. ViewHold owns the shared hold, and
 * Watch keeps only a weak reference with a deadline, so a hold that was released or dropped leaves
 * its wait to be discarded silently.
 */
#include "match3/board/views/ViewHold.h"

#include "core/app/general/Guarded.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"

#include <deque>
#include <utility>

namespace Morvane::Match3 {

class ViewHold::Watch final : public Engine::FrameSystem {
public:
    void Add(Engine::Object& view, const std::shared_ptr<Core::Hold>& rule)
    {
        // Each wait gets the same 5 seconds, so the queue is sorted by deadline without any
        // sorting: waits added at 10 and 12 end at 15 and 17.
        _waits.push_back({ view, rule, Engine::Clock::GetTime() + LongestSeconds });
    }

private:
    struct Wait {
        Engine::Ref<Engine::Object> View;
        std::weak_ptr<Core::Hold> Rule;
        double End;
    };

    void OnMotion() override
    {
        while (!_waits.empty()) {
            const auto rule = _waits.front().Rule.lock();
            const bool isWaiting = rule && *rule;
            // The others behind this one end no earlier, so the search can stop here.
            if (isWaiting && _waits.front().End > Engine::Clock::GetTime())
                return;
            const auto view = _waits.front().View;
            // Taken out before End runs, since releasing the rule may add new waits.
            _waits.pop_front();
            if (isWaiting)
                End(*rule, view);
        }
    }

    static void End(Core::Hold& rule, const Engine::Ref<Engine::Object>& view)
    {
        Engine::Log::Error("The board has waited too long for a view, and goes on without it", view.Get());
        Core::Guarded(view.Get(), [&rule] { rule.Release(); });
        if (auto* shown = dynamic_cast<IFieldDestabilizer*>(view.Get()); shown && shown->IsStable())
            shown->TellStabilized();
    }

    std::deque<Wait> _waits; ///< the oldest first
};

ViewHold::ViewHold(Engine::Object& view, const Core::Hold& rule)
    : _rule(std::make_shared<Core::Hold>(rule.Lock()))
{
    Engine::World::Current().GetSystem<Watch>().Add(view, _rule);
}

void ViewHold::Release()
{
    // The member is emptied first, so that a second call, even one from within the release, finds
    // nothing to release.
    if (const auto rule = std::exchange(_rule, nullptr); rule && *rule)
        rule->Release();
}

void ViewHold::ReportMissingEvent(const Engine::Object& view, const std::string& event)
{
    Engine::Log::Error("Nothing has called \"" + event + "\" by the end of its clip", &view);
}

}
