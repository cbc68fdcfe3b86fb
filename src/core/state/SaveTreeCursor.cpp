/*
 * Keeps a stack of the open containers while a save tree is written or read. Begin pushes a level,
 * End pops it and moves an outer list on to its next element, and Write and Find act on the
 * innermost level. While reading, a level can be without a container, so that whatever is nested
 * in it finds nothing. The path built from the levels ties what a load skipped to the place where
 * a later save writes it back.
 */
#include "core/state/SaveTreeCursor.h"

#include "core/state/UnknownElements.h"
#include "engine/Log.h"

#include <algorithm>
#include <fmt/format.h>

namespace Morvane::Core {

static std::string_view GetKindName(const Node& container)
{
    return dynamic_cast<const DictionaryNode*>(&container) ? "Dictionary" : "List";
}

static std::unique_ptr<Node> MakeContainer(SaveTreeCursor::Kind kind)
{
    if (kind == SaveTreeCursor::Kind::List)
        return std::make_unique<ListNode>();
    return std::make_unique<DictionaryNode>();
}

/// Throws when something else is saved there.
template <class Outer, class Key>
static Node* GetContainer(const Outer& outer, Key key, SaveTreeCursor::Kind kind)
{
    if (kind == SaveTreeCursor::Kind::List)
        return &outer.GetList(key);
    return &outer.GetDictionary(key);
}

// The root is the bottom level and is not popped, so `_levels.back()` is valid throughout.
SaveTreeCursor::SaveTreeCursor(DictionaryNode& root, Direction direction, UnknownElements* unknown)
    : _root(root)
    , _direction(direction)
    , _unknown(unknown)
    , _levels { { &root, Kind::Dictionary } }
{
}

void SaveTreeCursor::Begin(Place place, Kind kind)
{
    CheckPlace(place);
    Node* container = nullptr;
    // When reading finds nothing, the level is pushed without a container, so that its End still
    // has something to pop.
    if (!IsReading())
        container = &Write(place, MakeContainer(kind));
    else if (Find(place) && place.IsElement)
        container = GetContainer(*GetList(), _levels.back().Next, kind);
    else if (Find(place))
        container = GetContainer(*GetDictionary(), place.Id, kind);
    _levels.push_back({ container, kind });
}

void SaveTreeCursor::End(Kind kind, Kind parentKind)
{
    CheckKind(kind);
    // The kind of the parent tells EndList from EndListElement, as both close a list. After
    // BeginList in a dictionary, EndListElement expects a list outside, finds a dictionary and
    // throws. The size check keeps the root open.
    if (_levels.size() < 2 || _levels[_levels.size() - 2].Kind != parentKind)
        ThrowBadPairing();
    _levels.pop_back();
    if (parentKind == Kind::List)
        ++_levels.back().Next;
}

void SaveTreeCursor::Abandon(size_t depth, Place place)
{
    // A body that ended more than it began has left for good; the error reaches whoever began that.
    if (_levels.size() < depth)
        return;
    // `depth` is the number of levels before the failed container began: with depth 2 and four
    // levels, the last two go.
    _levels.erase(_levels.begin() + std::ptrdiff_t(depth), _levels.end());
    // The failed element counts as done, as End would have counted it, so a caller that catches
    // the error goes on with the next one.
    if (place.IsElement)
        ++_levels.back().Next;
}

// Compares with the kind given to Begin, so a wrong call is caught even when the tree lacks the
// container.
void SaveTreeCursor::CheckKind(Kind kind) const
{
    if (_levels.back().Kind == kind)
        return;
    Throw(fmt::format(
        "Invalid method type. Method is not supported by the {} state.", GetKindName(GetInnermostContainer())));
}

void SaveTreeCursor::ThrowBadPairing()
{
    throw Engine::InvalidOperationError(
        "Invalid call of EndList/EndListElement/EndDictionary/EndDictionaryElement. Method calls of "
        "BeginList/BeginListElement/BeginDictionary/BeginDictionaryElement are not properly paired with method calls "
        "of EndList/EndListElement/EndDictionary/EndDictionaryElement.");
}

void SaveTreeCursor::Throw(std::string_view text) const
{
    throw Engine::InvalidOperationError(GetErrorHeader() + std::string(text));
}

const Node& SaveTreeCursor::GetInnermostContainer() const
{
    // The root level has a container, so the search ends there at the latest.
    const auto found =
        std::find_if(_levels.rbegin(), _levels.rend(), [](const Level& level) { return level.Container; });
    return *found->Container;
}

std::string SaveTreeCursor::GetErrorHeader() const
{
    const Node& container = GetInnermostContainer();
    return fmt::format("[{}: '{}'] ", GetKindName(container), container.GetId());
}

// For writing only, after CheckPlace: the container is used without a test for none.
Node& SaveTreeCursor::Write(Place place, std::unique_ptr<Node> node)
{
    return place.IsElement ? GetList()->AddNode(std::move(node)) : GetDictionary()->SetNode(place.Id, std::move(node));
}

Node* SaveTreeCursor::Find(Place place) const
{
    if (place.IsElement) {
        const ListNode* list = GetList();
        const int next = _levels.back().Next;
        return list && list->Contains(next) ? &list->GetNode(next) : nullptr;
    }
    const DictionaryNode* dictionary = GetDictionary();
    return dictionary ? dictionary->FindNode(place.Id) : nullptr;
}

Node* SaveTreeCursor::FindContainer(Place place, Kind kind) const
{
    Node* node = Find(place);
    // A cast of none gives none, so `isRight` is false for a missing node too; hence the separate
    // test of `node`.
    const bool isRight =
        kind == Kind::List ? bool(dynamic_cast<ListNode*>(node)) : bool(dynamic_cast<DictionaryNode*>(node));
    if (!node || isRight)
        return node;
    Throw(place.IsElement ? fmt::format(" Invalid object node at index: {}.", _levels.back().Next)
                          : fmt::format(" Invalid object node with id {}.", place.Id));
}

// End does this for containers. Calling both for one element would skip the next.
void SaveTreeCursor::Pass(Place place)
{
    if (place.IsElement)
        ++_levels.back().Next;
}

void SaveTreeCursor::WarnOfUnknown(const UnknownElementError& error) const
{
    Engine::Log::Warning(fmt::format("Skipped in the save at {}: {}", GetPath(), error.what()));
}

// The path names the container that held the element, not the element itself.
void SaveTreeCursor::KeepUnknown(const Node& element, const UnknownElementError& error)
{
    WarnOfUnknown(error);
    if (_unknown)
        _unknown->Add(GetPath(), element);
    ++_levels.back().Skipped;
}

void SaveTreeCursor::WriteUnknownBack()
{
    if (!IsReading() && _unknown && !_unknown->IsEmpty())
        _unknown->WriteBack(GetPath(), *_levels.back().Container);
}

// Takes over each saved element, also those that the game has.
void SaveTreeCursor::KeepElements()
{
    if (const DictionaryNode* saved = IsReading() && _unknown ? GetDictionary() : nullptr)
        for (const auto& [id, element] : *saved)
            _unknown->Add(GetPath(), *element);
}

/// Elements are counted as the game holds them, so that the path stays the same when others were skipped.
std::string SaveTreeCursor::GetPath() const
{
    // Each step is named by its outer level. In a list with the id units, the element at index 2
    // with one skipped before it gives /units/1, which is its index when the game writes the list
    // again.
    std::string path;
    for (size_t i = 1; i < _levels.size(); ++i) {
        const Level& outer = _levels[i - 1];
        path += '/';
        path += outer.Kind == Kind::List ? std::to_string(outer.Next - outer.Skipped) : _levels[i].Container->GetId();
    }
    return path;
}

}
