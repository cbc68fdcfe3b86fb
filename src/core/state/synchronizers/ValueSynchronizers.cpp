/*
 * Translates plain values to save nodes and back: dates as text, whole numbers as number nodes,
 * rectangles and vectors as dictionaries, and curves as a list of dictionaries. Each Deserialize
 * relies on the shape and the ids that its Serialize writes, so the two must change together, and
 * a changed id no longer matches the saves already written. When the node itself can't be cast,
 * the error comes before the value is touched.
 */
#include "core/state/synchronizers/ValueSynchronizers.h"

#include "core/state/synchronizers/NodeCasts.h"
#include "engine/Log.h"
#include "engine/content/EnumNames.h"

#include <charconv>
#include <fmt/format.h>

namespace Morvane::Core {

std::unique_ptr<Node> DateTimeSynchronizer::Serialize(const Engine::DateTime& value)
{
    return std::make_unique<ValueNode<std::string>>(value.ToText());
}

void DateTimeSynchronizer::Deserialize(const Node& node, Engine::DateTime& value)
{
    value = Engine::DateTime::Parse(CastValue<std::string>(node));
}

std::unique_ptr<Node> DateTimeSynchronizerWithKind::Serialize(const Engine::DateTime& value)
{
    // A wrong kind is only logged, with the id to tell which date it was; the date is written all
    // the same.
    if (value.GetKind() != _kind)
        Engine::Log::Error(fmt::format("Wrong date time kind while synchronizing {}: expected {}, actual is {}", _id,
            Engine::GetEnumName(_kind), Engine::GetEnumName(value.GetKind())));
    return DateTimeSynchronizer::Serialize(value);
}

void DateTimeSynchronizerWithKind::Deserialize(const Node& node, Engine::DateTime& value)
{
    DateTimeSynchronizer::Deserialize(node, value);
    // The expected kind replaces the parsed one, also for a date whose kind was reported as wrong
    // on saving.
    value = value.WithKind(_kind);
}

std::unique_ptr<Node> IntSynchronizer::Serialize(const int& value)
{
    return std::make_unique<ValueNode<int32_t>>(value);
}

void IntSynchronizer::Deserialize(const Node& node, int& value) { value = CastValue<int32_t>(node); }

void IntSynchronizer::FromKey(std::string_view key, int& value)
{
    const auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), value);
    // The whole key must be used up: "12a" stops at the a and throws, though value is 12 by then.
    // A number too big for an int throws as well, but leaves value as it was. A leading minus is
    // read, a plus or a space is not.
    if (error != std::errc() || end != key.data() + key.size())
        throw Engine::FormatError("Input string was not in a correct format.");
}

std::unique_ptr<Node> RectIntSynchronizer::Serialize(const Engine::RectInt& value)
{
    auto node = std::make_unique<DictionaryNode>();
    node->SetValue("x", value.X);
    node->SetValue("y", value.Y);
    node->SetValue("width", value.Width);
    node->SetValue("height", value.Height);
    return node;
}

void RectIntSynchronizer::Deserialize(const Node& node, Engine::RectInt& value)
{
    const DictionaryNode& members = CastDictionary(node);
    // Filled by position, so the order here matters, not only the ids.
    value = { members.GetValue<int>("x"), members.GetValue<int>("y"), members.GetValue<int>("width"),
        members.GetValue<int>("height") };
}

std::unique_ptr<Node> Vector2IntSynchronizer::Serialize(const Engine::Vector2Int& value)
{
    auto node = std::make_unique<DictionaryNode>();
    node->SetValue("x", value.X);
    node->SetValue("y", value.Y);
    return node;
}

void Vector2IntSynchronizer::Deserialize(const Node& node, Engine::Vector2Int& value)
{
    const DictionaryNode& members = CastDictionary(node);
    value = { members.GetValue<int>("x"), members.GetValue<int>("y") };
}

std::unique_ptr<Node> Vector2Synchronizer::Serialize(const Engine::Vector2& value)
{
    auto node = std::make_unique<DictionaryNode>();
    node->SetValue("x", value.X);
    node->SetValue("y", value.Y);
    return node;
}

void Vector2Synchronizer::Deserialize(const Node& node, Engine::Vector2& value)
{
    const DictionaryNode& members = CastDictionary(node);
    value = { members.GetValue<float>("x"), members.GetValue<float>("y") };
}

std::unique_ptr<Node> AnimationCurveSynchronizer::Serialize(const Engine::Curve& value)
{
    auto node = std::make_unique<DictionaryNode>();
    // The list is filled in place through this reference; a curve without keys gives an empty
    // list.
    ListNode& keys = node->SetList("keyframes");
    for (const Engine::Curve::Key& key : value.GetKeys()) {
        DictionaryNode& members = keys.AddDictionary();
        members.SetValue("time", key.Time);
        members.SetValue("value", key.Value);
        members.SetValue("inTangent", key.InTangent);
        members.SetValue("outTangent", key.OutTangent);
        members.SetValue("inWeight", key.InWeight);
        members.SetValue("outWeight", key.OutWeight);
        // Saved as a number, so a mode must keep its number, or older saves come back with another
        // mode.
        members.SetValue("weightedMode", int(key.Weighted));
    }
    return node;
}

void AnimationCurveSynchronizer::Deserialize(const Node& node, Engine::Curve& value)
{
    const ListNode& saved = CastDictionary(node).GetList("keyframes");
    // The keys are gathered here and the curve is replaced only at the end, so an exception on the
    // way leaves value unchanged.
    std::vector<Engine::Curve::Key> keys;
    for (int i = 0; i < saved.GetCount(); ++i) {
        const DictionaryNode& members = saved.GetDictionary(i);
        const auto get = [&members](std::string_view id) { return members.GetValue<float>(id); };
        keys.push_back({ get("time"), get("value"), get("inTangent"), get("outTangent"), get("inWeight"),
            get("outWeight"), Engine::Curve::Weighting(members.GetValue<int>("weightedMode")) });
    }
    value = Engine::Curve(std::move(keys));
}

}
