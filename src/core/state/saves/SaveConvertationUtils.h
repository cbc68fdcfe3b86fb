#pragma once

#include "core/state/saves/ISaveConverter.h"

#include <functional>
#include <string_view>

namespace Morvane::Core {

/// For converters that address nodes by paths: "ProgressionManager.ActualPetId".
class SaveConvertationUtils {
public:
    struct Place {
        SaveGroupKind Group;
        std::string_view Path;
    };

    /// Takes the node away, passes it through the converter and puts the result elsewhere. Nothing happens when there
    /// is no such node; a target group that is not among the trees is logged, and the node stays.
    template <class From, class Converter>
    static void ConvertNode(
        const SaveTrees& trees, ModifiedGroups& modified, Place from, Place to, const Converter& convert);
    static void MoveNode(const SaveTrees& trees, ModifiedGroups& modified, Place from, Place to);

private:
    enum class Missing { Created, Accepted };

    /// The dictionary that holds, or would hold, the node at the path.
    static DictionaryNode* FindParent(const SaveTrees& trees, Place place, Missing missing);
    static std::string_view GetName(std::string_view path) { return path.substr(path.rfind('.') + 1); }
    static DictionaryNode* FindTarget(const SaveTrees& trees, Place to);
};

template <class From, class Converter>
void SaveConvertationUtils::ConvertNode(
    const SaveTrees& trees, ModifiedGroups& modified, Place from, Place to, const Converter& convert)
{
    DictionaryNode* source = FindParent(trees, from, Missing::Accepted);
    if (!source || !source->FindNode<From>(GetName(from.Path)))
        return;
    if (!FindTarget(trees, { to.Group, GetName(to.Path) }))
        return;
    std::unique_ptr<From> node(static_cast<From*>(source->RemoveNode(GetName(from.Path)).release()));
    FindTarget(trees, to)->SetNode(GetName(to.Path), convert(std::move(node)));
    modified.Add(from.Group);
    modified.Add(to.Group);
}

}
