#pragma once

#include "engine/content/ContentReader.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Morvane::Engine {

/// Makes the objects of one content file: first all objects with their components, then the fields, so that these can
/// refer to anything in the file. What cannot be used is logged with file and line and left out.
///
/// An object is { "name", "tag", "active", "position", "rotation", "scale", "template", "components", "children" }.
/// With a "template" it is a copy of that, and what stands beside it changes single fields: components are found by
/// their class, children by their name.
class TreeReader final : public ContentReader {
public:
    explicit TreeReader(std::string file)
        : _file(std::move(file))
    {
    }

    std::unique_ptr<SceneObject> Read(const ContentValue& object);
    std::vector<std::unique_ptr<SceneObject>> ReadAll(const std::vector<ContentValue>& objects);

    FoundObject FindObject(const ContentValue& reference) override;
    std::shared_ptr<Asset> FindAsset(const ContentValue& reference) override;
    void Report(const ContentError& error) override;

private:
    struct Unread {
        Component* Part;
        const ContentValue* Fields;
    };

    std::unique_ptr<SceneObject> Make(const ContentValue& description);
    void Change(SceneObject& object, const ContentValue& description);
    /// The first `inherited` components come from a template, or are the object's own transform: they are changed.
    void AddComponent(SceneObject& object, size_t inherited, const ContentValue& description);
    void AddChild(SceneObject& object, const ContentValue& description);
    void ReadUnread();

    std::string _file;
    std::vector<SceneObject*> _roots;
    std::vector<Unread> _unread;
};

}
