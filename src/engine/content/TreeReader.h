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

    /// The two halves of `Read`, for whoever makes the objects known before their fields refer to others. The content
    /// must live until the fields are filled.
    std::unique_ptr<SceneObject> Make(const ContentValue& object);
    void Fill();

    FoundObject FindObject(const ContentValue& reference) override;
    std::shared_ptr<Asset> FindAsset(const ContentValue& reference) override;
    void Report(const ContentError& error) override;

private:
    struct Unread {
        Component* Part;
        const ContentValue* Fields;
    };

    std::unique_ptr<SceneObject> MakeObject(const ContentValue& description);
    void Change(SceneObject& object, const ContentValue& description);
    void ReadComponents(SceneObject& object, const std::vector<ContentValue>& descriptions);
    void ReadChild(SceneObject& object, const ContentValue& description);
    SceneObject* FindInFile(std::string_view path) const;
    std::vector<std::string> GetPathsInFile() const;

    std::string _file;
    std::vector<SceneObject*> _roots;
    SceneObject* _here = nullptr; ///< whose component is being read
    std::vector<Unread> _unread;
};

}
