#pragma once

#include "core/state/nodes/DictionaryNode.h"
#include "core/state/saves/SaveGroupKind.h"
#include "core/state/saves/SaveVersion.h"
#include "engine/OrderedMap.h"
#include "engine/OrderedSet.h"

#include <memory>
#include <vector>

namespace Morvane::Core {

/// The loaded save of each group; one without a file is empty.
using SaveTrees = Engine::OrderedMap<SaveGroupKind, std::unique_ptr<DictionaryNode>>;
using ModifiedGroups = Engine::OrderedSet<SaveGroupKind>;

/// Rewrites the saves of older releases.
class ISaveConverter {
public:
    virtual ~ISaveConverter() = default;
    /// What the saves are brought to.
    virtual SaveVersion GetVersion() const = 0;
    /// Only groups that are added to `modified` are written. When it throws, its changes are undone.
    virtual void ConvertSaves(const SaveTrees& trees, ModifiedGroups& modified) = 0;
};

/// Knows the game's converters.
class IConvertersFactory {
public:
    virtual ~IConvertersFactory() = default;
    virtual std::vector<std::unique_ptr<ISaveConverter>> CreateConverters(
        const SaveVersion& saveVersion, const SaveVersion& targetVersion) = 0;
};

}
