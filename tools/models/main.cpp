// Makes the game's bodies from text:
//
//   models <folder of the texts> <folder for the models>
//
// `struct Egg`, `struct Patch` and `struct Spot` explain the words of a description.

#include "ShapeReader.h"
#include "Skinning.h"

#include "engine/models/Model.h"

#include <algorithm>
#include <fstream>
#include <iostream>

using namespace Morvane::Tools;

namespace {

/// As the game reads it: see Model::Load.
class Writer {
public:
    explicit Writer(const std::filesystem::path& path)
        : _file(path, std::ios::binary)
    {
    }

    // Writes the bytes as they lie in memory, so the size, layout and byte order of T become part
    // of the file format. Text has to come as a std::string: a plain literal would match this
    // template and only its pointer would be written.
    template <class T>
    void Write(T value)
    {
        static_assert(std::is_trivially_copyable_v<T>);
        _file.write(reinterpret_cast<const char*>(&value), sizeof(value));
    }
    void Write(const std::string& text)
    {
        // The length goes first because no zero ends the text: "eye" takes 4 + 3 bytes.
        Write(uint32_t(text.size()));
        _file.write(text.data(), std::streamsize(text.size()));
    }
    // Stream errors stick, so this one check also covers a failed opening and all writes before
    // it.
    bool Finish() { return _file.flush().good(); }

private:
    std::ofstream _file;
};

using Morvane::Engine::Model;

void WriteTriangles(Writer& writer, const std::string& name, Model::Look look, int group, const Triangles& triangles)
{
    writer.Write(name);
    writer.Write(look);
    // One byte holds groups from 0 to 255.
    writer.Write(uint8_t(group));
    writer.Write(uint32_t(triangles.Points.size()));
    for (const Point& point : triangles.Points) {
        writer.Write(point.Place);
        writer.Write(point.Normal);
        writer.Write(point.Fur);
        writer.Write(point.Openness);
        writer.Write(point.Picture);
        writer.Write(point.Bones);
    }
    writer.Write(uint32_t(triangles.Corners.size()));
    for (const uint32_t corner : triangles.Corners)
        writer.Write(corner);
}

void WriteModel(const Shape& shape, Writer& writer)
{
    writer.Write(shape.Camera);
    writer.Write(shape.Frame);
    writer.Write(uint32_t(shape.Bones.size()));
    for (const Bone& bone : shape.Bones) {
        writer.Write(bone.Name);
        writer.Write(int32_t(bone.Parent));
        writer.Write(bone.Pivot);
    }
    // The count stands before the meshes and must match what the two loops write: 5 surfaces, 1 of
    // them hidden, and 2 patches give 6.
    const auto hidden = std::ranges::count(shape.Surfaces, true, &Surface::IsHidden);
    writer.Write(uint32_t(shape.Surfaces.size() - size_t(hidden) + shape.Patches.size()));
    for (const Surface& surface : shape.Surfaces)
        if (!surface.IsHidden)
            WriteTriangles(writer, surface.Name, surface.IsBare ? Model::Look::Bare : Model::Look::Fur, surface.Group,
                Wrap(shape, surface));
    // Patches are written even if their surface is hidden, and take over its group.
    for (const Patch& patch : shape.Patches)
        WriteTriangles(writer, patch.Name, patch.IsEye ? Model::Look::Eye : Model::Look::Picture,
            shape.Surfaces[size_t(patch.On)].Group, Wrap(shape, patch));
}

}

int main(int count, char** arguments)
{
    if (count != 3) {
        std::cerr << "models <folder of the texts> <folder for the models>\n";
        return 2;
    }
    try {
        const std::filesystem::path made = arguments[2];
        std::filesystem::create_directories(made);
        for (const auto& text : std::filesystem::directory_iterator(arguments[1])) {
            // Read before the writer opens its file, so a text with an error leaves an earlier
            // model as it was. The first error ends the run; models already written stay.
            const Shape shape = ReadShape(text.path());
            Writer writer(made / text.path().filename().replace_extension(".model"));
            WriteModel(shape, writer);
            if (!writer.Finish())
                throw std::runtime_error("the model of " + text.path().string() + " can't be written");
        }
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
