#pragma once

#include "engine/content/OwnedObject.h"
#include "engine/fsm/FsmStep.h"

#include <string>
#include <utility>
#include <vector>

namespace Morvane::Engine {

/// Which state an event leads to. In content: { "StartQuest": "Quest", "StartNeed": "Need" }.
struct FsmTransitions {
    /// None when the state does not listen to that event.
    const std::string* Find(std::string_view event) const;

    std::vector<std::pair<std::string, std::string>> Targets;
};

template <>
struct FieldValue<FsmTransitions> {
    static void Read(FsmTransitions& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(FsmTransitions&, const CloneMap&) { }
};

/// In content, "finished" names the state that follows when all steps have finished. Without it the machine waits for
/// an event.
struct FsmState {
    static void Describe(TypeBuilder<FsmState>& type);

    /// The machine ends in a state that leads nowhere.
    bool IsLast() const { return Finished.empty() && On.Targets.empty(); }

    std::string Name;
    std::vector<OwnedObject<FsmStep>> Steps;
    FsmTransitions On;
    std::string Finished;
};

/// All states of a machine; what leads to none of them is reported and left out. A machine that builds on a template
/// names only what is different: states are found by their names.
struct FsmStates {
    std::vector<FsmState> All;
};

template <>
struct FieldValue<FsmStates> {
    static void Read(FsmStates& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(FsmStates& states, const CloneMap& clones)
    {
        FieldValue<std::vector<FsmState>>::Redirect(states.All, clones);
    }
};

}
