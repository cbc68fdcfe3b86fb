#include "engine/animation/AnimatorGraph.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <charconv>

namespace Morvane::Engine {

REGISTER_TYPE(AnimatorGraph);

namespace {

    std::string_view Trim(std::string_view text)
    {
        const size_t first = text.find_first_not_of(' ');
        return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(' ') - first + 1);
    }

    /// Takes what follows the last occurrence of a word off the text; none when the word is not there.
    std::optional<std::string_view> TakeAfter(std::string_view& text, std::string_view word)
    {
        const size_t place = text.rfind(word);
        if (place == std::string_view::npos)
            return {};
        const auto rest = Trim(text.substr(place + word.size()));
        text = Trim(text.substr(0, place));
        return rest;
    }

    float ParseNumber(std::string_view text)
    {
        float number = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc() || end != text.data() + text.size())
            throw FormatError("\"" + std::string(text) + "\" is no number");
        return number;
    }

}

void FieldValue<AnimatorParameters>::Read(AnimatorParameters& into, const ContentValue& value, ContentReader&)
{
    into.All.clear();
    for (const auto& [name, start] : value.AsObject()) {
        switch (start.GetKind()) {
        case ContentValue::Kind::Bool:
            into.All.push_back({ name, AnimatorParameterKind::Bool, float(start.AsBool()) });
            break;
        case ContentValue::Kind::Integer:
            into.All.push_back({ name, AnimatorParameterKind::Integer, float(start.AsInteger()) });
            break;
        case ContentValue::Kind::Number:
            into.All.push_back({ name, AnimatorParameterKind::Float, float(start.AsNumber()) });
            break;
        default:
            if (start.AsText() != "trigger")
                throw ContentError(start, "a parameter is true or false, a number (1 or 1.0) or \"trigger\"");
            into.All.push_back({ name, AnimatorParameterKind::Trigger });
        }
    }
}

void AnimatorGraph::Describe(TypeBuilder<AnimatorGraph>& type)
{
    type.Field("parameters", &AnimatorGraph::_parameters)
        .Field("states", &AnimatorGraph::_states)
        .Field("transitions", &AnimatorGraph::_transitionLines);
}

const AnimatorState* AnimatorGraph::FindState(std::string_view name) const
{
    const auto found = std::ranges::find(_states, name, [](const auto& state) { return std::string_view(state.Name); });
    return found == _states.end() ? nullptr : &*found;
}

std::optional<size_t> AnimatorGraph::FindParameter(std::string_view name) const
{
    for (size_t i = 0; i < _parameters.All.size(); ++i)
        if (_parameters.All[i].Name == name)
            return i;
    return {};
}

std::span<const AnimatorTransition* const> AnimatorGraph::GetTransitions(const AnimatorState& state) const
{
    return _transitionsOfStates[size_t(&state - _states.data())];
}

/// "Any" leads back to the same state only by a trigger, else it would never rest there.
bool AnimatorGraph::CanEnd(size_t state, const AnimatorTransition& transition) const
{
    if (transition.From != AnimatorTransition::FromAny || transition.To != state)
        return transition.From == AnimatorTransition::FromAny || transition.From == state;
    return std::ranges::any_of(transition.Conditions, [this](const AnimatorCondition& condition) {
        return _parameters.All[condition.Parameter].Kind == AnimatorParameterKind::Trigger;
    });
}

std::span<const Curve* const> AnimatorGraph::GetCurves(const AnimatorState& state) const
{
    return _curves[size_t(&state - _states.data())];
}

void AnimatorGraph::OnLoaded()
{
    _transitions.clear();
    for (const std::string& line : _transitionLines) {
        try {
            _transitions.push_back(ParseTransition(line));
        } catch (const FormatError& error) {
            Log::Error("\"" + line + "\": " + error.what(), this);
        }
    }
    _transitionsOfStates.assign(_states.size(), {});
    for (size_t i = 0; i < _states.size(); ++i)
        for (const auto& transition : _transitions)
            if (CanEnd(i, transition))
                _transitionsOfStates[i].push_back(&transition);

    _fields.clear();
    for (const AnimatorState& state : _states)
        if (state.Clip)
            for (const ClipTrack& track : state.Clip->GetTracks())
                if (std::ranges::find(_fields, track.Target) == _fields.end())
                    _fields.push_back(track.Target);
    _curves.assign(_states.size(), std::vector<const Curve*>(_fields.size()));
    for (size_t i = 0; i < _states.size(); ++i)
        if (_states[i].Clip)
            for (const ClipTrack& track : _states[i].Clip->GetTracks())
                _curves[i][size_t(std::ranges::find(_fields, track.Target) - _fields.begin())] = &track.Values;
}

size_t AnimatorGraph::ParseState(std::string_view name) const
{
    const AnimatorState* state = FindState(name);
    if (!state)
        throw FormatError("there is no state \"" + std::string(name) + "\"");
    return size_t(state - _states.data());
}

AnimatorTransition AnimatorGraph::ParseTransition(const std::string& line) const
{
    AnimatorTransition transition;
    std::string_view text = line;
    if (const auto seconds = TakeAfter(text, " over "))
        transition.Seconds = ParseNumber(*seconds);
    if (text.ends_with(" at end")) {
        transition.After = 1;
        text.remove_suffix(7);
    } else if (const auto part = TakeAfter(text, " after ")) {
        transition.After = ParseNumber(*part);
    }
    if (auto conditions = TakeAfter(text, " when ")) {
        while (const auto condition = TakeAfter(*conditions, ","))
            transition.Conditions.push_back(ParseCondition(*condition));
        transition.Conditions.push_back(ParseCondition(*conditions));
    }
    const auto target = TakeAfter(text, "->");
    if (!target)
        throw FormatError("a transition reads \"Idle -> Falling when IsFalling after 0.5 over 0.1\"");
    if (Trim(text) != "Any")
        transition.From = ParseState(Trim(text));
    transition.To = ParseState(*target);
    return transition;
}

AnimatorCondition AnimatorGraph::ParseCondition(std::string_view text) const
{
    using Comparison = AnimatorCondition::Comparison;
    constexpr std::pair<std::string_view, Comparison> Signs[] = { { "==", Comparison::Equal },
        { "!=", Comparison::NotEqual }, { "<", Comparison::Less }, { ">", Comparison::Greater } };
    AnimatorCondition condition;
    std::string_view name = text;
    for (const auto& [sign, comparison] : Signs)
        if (const auto value = TakeAfter(name, sign)) {
            condition.Compared = comparison;
            condition.Value = ParseNumber(*value);
            break;
        }
    if (name.starts_with('!')) {
        condition.Compared = Comparison::Equal;
        name.remove_prefix(1);
    }
    const auto parameter = FindParameter(name);
    if (!parameter)
        throw FormatError("there is no parameter \"" + std::string(name) + "\"");
    condition.Parameter = *parameter;
    return condition;
}

}
