/*
 * Loads a model file by copying its bytes straight into the fields, in a fixed order: camera, seen
 * areas, bones, then parts with their vertices, skins and indices. All parts share the model's
 * vertex and index lists, and each remembers its own range. Parents, groups and bone numbers are
 * checked once at the end, so that code using the model can index with them directly.
 */
#include "engine/models/Model.h"

#include "engine/Error.h"
#include "engine/Log.h"

#include <algorithm>
#include <fstream>

namespace Morvane::Engine {

namespace {

    class Reader {
    public:
        explicit Reader(const std::filesystem::path& path)
            : _file(path, std::ios::binary)
            , _path(path)
        {
        }

        template <class T>
        T Read()
        {
            T value {};
            // A file that could not be opened fails here too, at the first read.
            if (!_file.read(reinterpret_cast<char*>(&value), sizeof(value)))
                throw FormatError("The model " + _path.string() + " ends too early");
            return value;
        }
        /// A number that something is as long as.
        uint32_t ReadCount()
        {
            // Held against a limit before it is used, so a damaged number asks for at most 1048576
            // characters or entries.
            constexpr uint32_t Most = 1 << 20;
            const auto count = Read<uint32_t>();
            if (count > Most)
                throw FormatError("The model " + _path.string() + " is damaged");
            return count;
        }
        std::string ReadText()
        {
            std::string text(ReadCount(), '\0');
            // A text cut short is noticed by the next Read, which throws because the stream has
            // failed already.
            _file.read(text.data(), std::streamsize(text.size()));
            return text;
        }

    private:
        std::ifstream _file;
        std::filesystem::path _path;
    };

    void ReadPart(Reader& reader, Model& model)
    {
        Model::Part part;
        part.Name = reader.ReadText();
        part.Look = reader.Read<Model::Look>();
        part.Group = reader.Read<uint8_t>();
        part.FirstVertex = uint32_t(model.Vertices.size());
        part.VertexCount = reader.ReadCount();
        part.FirstIndex = uint32_t(model.Indices.size());
        for (uint32_t i = 0; i < part.VertexCount; ++i) {
            auto& vertex = model.Vertices.emplace_back();
            vertex.Position = reader.Read<Vector3>();
            vertex.Normal = reader.Read<Vector3>();
            vertex.Coat = reader.Read<Vector4>();
            vertex.Openness = reader.Read<float>();
            vertex.Picture = reader.Read<Vector2>();
            // Pushed once for each vertex, so that Skins and Vertices share their numbering.
            model.Skins.push_back(reader.Read<Model::Skin>());
        }
        // An empty part has no index count in the file, and VertexCount - 1 below would wrap
        // around for it.
        part.IndexCount = part.VertexCount > 0 ? reader.ReadCount() : 0;
        // The file counts indices from the part's first vertex, the model from its own first. With
        // FirstVertex 100 and VertexCount 20, a stored 25 is held to 19 and becomes 119.
        for (uint32_t i = 0; i < part.IndexCount; ++i)
            model.Indices.push_back(part.FirstVertex + std::min(reader.Read<uint32_t>(), part.VertexCount - 1));
        model.Parts.push_back(std::move(part));
    }

    /// Whether every bone and group that is named is there, and parents stand before their children.
    bool IsWhole(const Model& model)
    {
        // The first bone can only have a negative parent. ModelRenderer::GetBonePlaces relies on
        // this order, as it looks up a parent's place while it still fills the list.
        for (size_t i = 0; i < model.Bones.size(); ++i)
            if (model.Bones[i].Parent >= int(i))
                return false;
        if (std::ranges::any_of(model.Parts, [](const Model::Part& part) { return part.Group >= Model::Groups; }))
            return false;
        return std::ranges::all_of(model.Skins, [&](const Model::Skin& skin) {
            return std::ranges::all_of(skin.Bones, [&](uint8_t bone) { return bone < model.Bones.size(); });
        });
    }

}

std::shared_ptr<Model> Model::Load(const std::filesystem::path& path)
{
    Reader reader(path);
    auto model = std::make_shared<Model>();
    // Eye and target are read in statements of their own, as C++ does not fix the order in which a
    // call's arguments are evaluated.
    const auto eye = reader.Read<Vector3>();
    const auto target = reader.Read<Vector3>();
    model->Camera = ModelCamera(eye, target, reader.Read<float>());
    model->RestingArea = reader.Read<Rect>();
    model->TurnedArea = reader.Read<Rect>();
    for (uint32_t left = reader.ReadCount(); left > 0; --left) {
        auto& bone = model->Bones.emplace_back();
        bone.Name = reader.ReadText();
        bone.Parent = reader.Read<int32_t>();
        bone.Pivot = reader.Read<Vector3>();
    }
    for (uint32_t left = reader.ReadCount(); left > 0; --left)
        ReadPart(reader, *model);
    if (!IsWhole(*model))
        throw FormatError("The model " + path.string() + " is damaged");
    const auto isSeen = [&](const Vertex& vertex) {
        return model->RestingArea.Contains(model->Camera.See(vertex.Position));
    };
    if (!std::ranges::all_of(model->Vertices, isSeen))
        Log::Error("The model " + path.string() + " reaches beyond its frame");
    return model;
}

int Model::FindBone(std::string_view name) const
{
    const auto found = std::ranges::find(Bones, name, &Bone::Name);
    return found == Bones.end() ? -1 : int(found - Bones.begin());
}

const Model::Part* Model::FindPart(std::string_view name) const
{
    const auto found = std::ranges::find(Parts, name, &Part::Name);
    // Points into Parts, so it holds only while that list is unchanged.
    return found == Parts.end() ? nullptr : &*found;
}

}
