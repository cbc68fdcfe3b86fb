/*
 * Reads the states of a machine from content and finds where an event leads. An entry whose name
 * is known already is read into that state, and a new name adds a state at the end. The targets
 * are checked only after the whole list has been read, so a state may lead to one further down. A
 * target that names no state is reported and taken out.
 */
#include "engine/fsm/FsmState.h"

#include <algorithm>

namespace Morvane::Engine {

const std::string* FsmTransitions::Find(std::string_view event) const
{
    const auto found = std::ranges::find(Targets, event, [](const auto& each) { return std::string_view(each.first); });
    return found == Targets.end() ? nullptr : &found->second;
}

void FieldValue<FsmTransitions>::Read(FsmTransitions& into, const ContentValue& value, ContentReader&)
{
    // What is read here replaces the earlier transitions as a whole, also those of a template; the
    // two are not merged.
    into.Targets.clear();
    for (const auto& [event, target] : value.AsObject())
        into.Targets.emplace_back(event, target.AsText());
}

void FsmState::Describe(TypeBuilder<FsmState>& type)
{
    type.Field("name", &FsmState::Name)
        .Field("steps", &FsmState::Steps)
        .Field("on", &FsmState::On)
        .Field("finished", &FsmState::Finished);
}

void FieldValue<FsmStates>::Read(FsmStates& into, const ContentValue& value, ContentReader& reader)
{
    std::vector<const ContentValue*> named;
    for (const auto& item : value.AsList()) {
        try {
            const auto state = std::ranges::find(into.All, item.Get("name").AsText(), &FsmState::Name);
            FieldValue<FsmState>::Read(state == into.All.end() ? into.All.emplace_back() : *state, item, reader);
            // An entry that has thrown stays out of the second pass, which relies on finding a
            // state by the entry's name.
            named.push_back(&item);
        } catch (const ContentError& error) {
            reader.Report(error);
        }
    }
    std::vector<std::string> names;
    for (const FsmState& state : into.All)
        names.push_back(state.Name);
    for (const auto* item : named) {
        FsmState& state = *std::ranges::find(into.All, item->Get("name").AsText(), &FsmState::Name);
        const auto isUnknown = [&](const std::string& target) {
            const bool isKnown = std::ranges::find(names, target) != names.end();
            if (!isKnown)
                reader.Report(ContentError(
                    *item, "state \"" + state.Name + "\" leads to unknown state " + reader.Suggest(target, names)));
            return !isKnown;
        };
        std::erase_if(state.On.Targets, [&](const auto& each) { return isUnknown(each.second); });
        // An empty name means that no state follows by itself, so there is nothing to look up or
        // report.
        if (!state.Finished.empty() && isUnknown(state.Finished))
            state.Finished.clear();
    }
}

}
