#pragma once

#include "core/state/ISynchronizer.h"
#include "core/state/nodes/ListNode.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Core {

class UnknownElements;

/// Where a state stands in its save tree: the containers that are open, and the next element of each list.
class SaveTreeCursor {
public:
    enum class Direction { Writing, Reading };
    enum class Kind { Dictionary, List };

    /// Under an id of the current dictionary, or the next element of the current list.
    struct Place {
        std::string_view Id;
        bool IsElement = false;
    };

    SaveTreeCursor(DictionaryNode& root, Direction direction, UnknownElements* unknown);
    SaveTreeCursor(const SaveTreeCursor&) = delete;

    DictionaryNode& GetRoot() const { return _root; }
    bool IsReading() const { return _direction == Direction::Reading; }

    /// Writing makes the container; reading goes on without one when the tree lacks it.
    void Begin(Place place, Kind kind);
    void End(Kind kind, Kind parentKind);
    /// Begins the container, runs the body and ends it, also when the body fails.
    template <class Body>
    void Within(Place place, Kind kind, const Body& body);

    /// Throws unless the current container is one for such a place.
    void CheckPlace(Place place) const { CheckKind(place.IsElement ? Kind::List : Kind::Dictionary); }
    /// An error with the place in front.
    [[noreturn]] void Throw(std::string_view text) const;

    Node& Write(Place place, std::unique_ptr<Node> node);
    /// What is saved there; none when the tree lacks it.
    Node* Find(Place place) const;
    /// Like `Find`, and throws when something else than such a container is saved there.
    Node* FindContainer(Place place, Kind kind) const;
    /// A value that must be there.
    template <SaveValue T>
    T GetValue(Place place) const;
    /// After an element that was no container: the next one comes.
    void Pass(Place place);

    /// None while reading what the tree lacks, and for a container of the other kind.
    DictionaryNode* GetDictionary() const { return dynamic_cast<DictionaryNode*>(_levels.back().Container); }
    ListNode* GetList() const { return dynamic_cast<ListNode*>(_levels.back().Container); }

    /// Reads one element of the current container; gives false when the content no longer knows it.
    template <class Body>
    bool ReadElement(const Node& element, const Body& body);
    /// Reads something that stays as it is when the content no longer knows what was saved. Within an element, it is
    /// the whole element that is unknown then.
    template <class Body>
    void ReadKnown(const Body& body);
    /// At the end of a list or dictionary that is written: what the load had to skip there.
    void WriteUnknownBack();
    /// Of the dictionary that is being read, the next save writes back what it doesn't hold anyway.
    void KeepElements();

private:
    struct Level {
        Node* Container; ///< none when the tree that is being read lacks it
        SaveTreeCursor::Kind Kind;
        int Next = 0; ///< the element that comes next
        int Skipped = 0; ///< elements before it that the content no longer knows
    };

    void CheckKind(Kind kind) const;
    [[noreturn]] static void ThrowBadPairing();
    std::string GetErrorHeader() const;
    /// The last one that the tree has.
    const Node& GetInnermostContainer() const;
    /// Closes what a failed body has left open.
    void Abandon(size_t depth, Place place);
    void WarnOfUnknown(const UnknownElementError& error) const;
    void KeepUnknown(const Node& element, const UnknownElementError& error);
    std::string GetPath() const;

    DictionaryNode& _root;
    const Direction _direction;
    UnknownElements* _unknown;
    std::vector<Level> _levels;
    int _openElements = 0;
};

template <class Body>
void SaveTreeCursor::Within(Place place, Kind kind, const Body& body)
{
    const size_t depth = _levels.size();
    Begin(place, kind);
    try {
        body();
        if (_levels.size() != depth + 1)
            ThrowBadPairing();
    } catch (...) {
        Abandon(depth, place);
        throw;
    }
    End(kind, place.IsElement ? Kind::List : Kind::Dictionary);
}

template <SaveValue T>
T SaveTreeCursor::GetValue(Place place) const
{
    return place.IsElement ? GetList()->GetValue<T>(_levels.back().Next) : GetDictionary()->GetValue<T>(place.Id);
}

template <class Body>
bool SaveTreeCursor::ReadElement(const Node& element, const Body& body)
{
    const int open = _openElements++;
    const int next = _levels.back().Next;
    try {
        body();
        _openElements = open;
        return true;
    } catch (const UnknownElementError& error) {
        _openElements = open;
        _levels.back().Next = next + 1;
        KeepUnknown(element, error);
        return false;
    } catch (...) {
        _openElements = open;
        throw;
    }
}

template <class Body>
void SaveTreeCursor::ReadKnown(const Body& body)
{
    try {
        body();
    } catch (const UnknownElementError& error) {
        if (_openElements > 0)
            throw;
        WarnOfUnknown(error);
    }
}

}
