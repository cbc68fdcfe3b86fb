#pragma once

#include "engine/Asset.h"
#include "engine/Component.h"
#include "engine/SceneObject.h"
#include "engine/content/ContentValue.h"

#include <memory>
#include <string>

namespace Morvane::Engine {

class Type;

/// What a reference in a content file names: an object, or one of its components.
struct FoundObject {
    SceneObject* Object = nullptr;
    Component* Part = nullptr;
};

/// Resolves what the values of one content file refer to.
class ContentReader {
public:
    virtual ~ContentReader() = default;

    /// "@Board/Grid:GridSystem" in the same file, "@/Icon" below the object that the value belongs to, "@" for that
    /// object itself, or "match3/chips/Red" for a template. Throws a ContentError.
    virtual FoundObject FindObject(const ContentValue& reference) = 0;
    virtual std::shared_ptr<Asset> FindAsset(const ContentValue& reference) = 0;
    /// Logs the error with the file's name and goes on.
    virtual void Report(const ContentError& error) = 0;
    /// The class that the value names. Throws a ContentError for one that is not registered.
    static const Type& FindType(const ContentValue& name);
    /// Adds the nearest of the known names to an error text: `unknown field "_leav", did you mean "_leaf"?`
    static std::string Suggest(std::string_view wrong, const std::vector<std::string>& known);
};

}
