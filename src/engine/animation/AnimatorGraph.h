#pragma once

#include "engine/Asset.h"
#include "engine/animation/AnimatorState.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Morvane::Engine {

enum class AnimatorParameterKind { Bool, Integer, Float, Trigger };

struct AnimatorParameter {
    std::string Name;
    AnimatorParameterKind Kind = AnimatorParameterKind::Bool;
    float Default = 0;
};

/// In content: { "IsLocked": false, "Health": 1, "Ratio": 0.0, "OnImpact": "trigger" }.
struct AnimatorParameters {
    std::vector<AnimatorParameter> All;
};

template <>
struct FieldValue<AnimatorParameters> {
    static void Read(AnimatorParameters& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(AnimatorParameters&, const CloneMap&) { }
};

/// "IsFalling", "!IsFalling", "Health < 1".
struct AnimatorCondition {
    enum class Comparison { Equal, NotEqual, Less, Greater };

    size_t Parameter = 0;
    Comparison Compared = Comparison::NotEqual;
    float Value = 0;
};

struct AnimatorTransition {
    static constexpr size_t FromAny = SIZE_MAX;

    size_t From = FromAny;
    size_t To = 0;
    std::vector<AnimatorCondition> Conditions;
    std::optional<float> After; ///< part of the state's clip that must have passed
    float Seconds = 0; ///< in which one pose turns into the other
};

/// The states of animators of one kind, and what leads from one to another. The first state is the one to begin with.
/// Transitions are lines: "Impact -> Idle at end over 0.1", "Any -> Consuming when OnImpact, Health < 1", "Idle -> Wink
/// after 0.5". They are tried in their order.
class AnimatorGraph final : public Asset {
public:
    static void Describe(TypeBuilder<AnimatorGraph>& type);

    std::span<const AnimatorParameter> GetParameters() const { return _parameters.All; }
    std::span<const AnimatorState> GetStates() const { return _states; }
    /// Those that can end the state, in the order in which they are tried.
    std::span<const AnimatorTransition* const> GetTransitions(const AnimatorState& state) const;
    const AnimatorState* FindState(std::string_view name) const;
    /// None when there is no such parameter.
    std::optional<size_t> FindParameter(std::string_view name) const;

    /// All numbers that the clips of its states move.
    std::span<const FieldPath> GetFields() const { return _fields; }
    /// How a state moves each of these; none where it leaves the number as it was at first.
    std::span<const Curve* const> GetCurves(const AnimatorState& state) const;

    void OnLoaded() override;

private:
    AnimatorTransition ParseTransition(const std::string& line) const;
    AnimatorCondition ParseCondition(std::string_view text) const;
    size_t ParseState(std::string_view name) const;
    bool CanEnd(size_t state, const AnimatorTransition& transition) const;

    AnimatorParameters _parameters;
    std::vector<AnimatorState> _states;
    std::vector<std::string> _transitionLines;

    std::vector<AnimatorTransition> _transitions;
    std::vector<std::vector<const AnimatorTransition*>> _transitionsOfStates;
    std::vector<FieldPath> _fields;
    std::vector<std::vector<const Curve*>> _curves;
};

}
