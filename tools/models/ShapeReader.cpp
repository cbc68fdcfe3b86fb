/*
 * Builds a Shape from a text of blocks: the first word of a block chooses its reader, and the
 * words after it each read their own values. Names are looked up at once among what has been read
 * so far, so bones come before the surfaces they move, and surfaces before their patches and
 * coats. A bone, surface or patch with "Left" in its name is stored together with a mirrored
 * "Right" one, which later blocks may name as well.
 */
#include "ShapeReader.h"

#include "Line.h"

#include <algorithm>
#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <utility>

namespace Morvane::Tools {

namespace {

    Vector3 Mirror(Vector3 point) { return { -point.X, point.Y, point.Z }; }

    float ReadNumber(Line& line) { return float(line.Number(line.Take())); }

    Vector2 ReadPair(Line& line)
    {
        // Taken on its own line to fix the order, because each call uses up a word.
        const float x = ReadNumber(line);
        return { x, ReadNumber(line) };
    }

    Vector3 ReadPoint(Line& line)
    {
        const Vector2 flat = ReadPair(line);
        return { flat, ReadNumber(line) };
    }

    Engine::Rect ReadRect(Line& line)
    {
        const Vector2 corner = ReadPair(line);
        const Vector2 size = ReadPair(line);
        return { corner.X, corner.Y, size.X, size.Y };
    }

    using Words = std::map<std::string, std::function<void()>>;

    /// The rest of a line: each word reads what follows it.
    void ReadWords(Line& line, const Words& words)
    {
        // The word is taken before its function runs, so the function finds its own values at the
        // front. Words may come in any order, and if one is repeated, the later value stands.
        while (!line.IsEmpty())
            line.Find(words, line.Take())();
    }

    // Gives an index rather than a pointer, since the lists still grow while reading and would
    // move their entries. Of equal names the first is found.
    template <class T>
    int Find(const Line& line, const std::vector<T>& all, const std::string& name)
    {
        const auto found = std::ranges::find(all, name, &T::Name);
        if (found == all.end())
            line.Fail("there is no '" + name + "' yet");
        return int(found - all.begin());
    }

    /// Reads the blocks of a description one by one.
    class Reader {
    public:
        explicit Reader(Shape& shape)
            : _shape(shape)
        {
        }

        void Read(Block& block)
        {
            const Words kinds {
                { "camera", [&] { ReadCamera(block.Head); } },
                { "frame", [&] { ReadFrame(block.Head); } },
                { "bone", [&] { ReadBone(block.Head); } },
                { "surface", [&] { ReadSurface(block); } },
                { "patch", [&] { ReadPatch(block.Head); } },
                { "coat", [&] { ReadCoat(block); } },
            };
            // What is left in the head after this word belongs to the chosen reader.
            block.Head.Find(kinds, block.Head.Take())();
        }

    private:
        void ReadCamera(Line& line)
        {
            auto& camera = _shape.Camera;
            ReadWords(line,
                {
                    { "at", [&] { camera.Eye = ReadPoint(line); } },
                    { "to", [&] { camera.Target = ReadPoint(line); } },
                    { "angle", [&] { camera.Angle = ReadNumber(line); } },
                });
        }

        void ReadFrame(Line& line)
        {
            ReadWords(line,
                {
                    { "resting", [&] { _shape.Frame.Resting = ReadRect(line); } },
                    { "turned", [&] { _shape.Frame.Turned = ReadRect(line); } },
                });
        }

        void ReadBone(Line& line)
        {
            Bone bone;
            bone.Name = line.Take();
            // A parent is looked up before the bone itself is stored, so its index is always the
            // smaller one.
            ReadWords(line,
                {
                    { "of", [&] { bone.Parent = Find(line, _shape.Bones, line.Take()); } },
                    { "at", [&] { bone.Pivot = ReadPoint(line); } },
                });
            _shape.Bones.push_back(bone);
            if (GetTwin(bone.Name) == bone.Name)
                return;
            // A paired bone must name its parent, as -1 has no entry in the list. "PawLeft" of
            // "ArmLeft" gives "PawRight" of "ArmRight", while a parent in the middle is shared by
            // both.
            const std::string parent = GetTwin(_shape.Bones[size_t(bone.Parent)].Name);
            _shape.Bones.push_back({ GetTwin(bone.Name), Find(line, _shape.Bones, parent), Mirror(bone.Pivot) });
        }

        void ReadSurface(Block& block)
        {
            Line& head = block.Head;
            Surface surface;
            surface.Name = head.Take();
            bool hasTwins = true;
            // Kept apart from a plain number, so that "twin 0" differs from no twin group at all.
            std::optional<int> twinGroup;
            ReadWords(head,
                {
                    { "edge", [&] { surface.Edge = ReadNumber(head); } },
                    { "single", [&] { hasTwins = false; } },
                    { "hidden", [&] { surface.IsHidden = true; } },
                    { "lifted", [&] { surface.IsLifted = true; } },
                    { "bare", [&] { surface.IsBare = true; } },
                    { "group", [&] { surface.Group = int(ReadNumber(head)); } },
                    { "twin", [&] { twinGroup = int(ReadNumber(head)); } },
                });
            // Copied after the head is read but before any egg is added: the twin shares the
            // settings and starts empty.
            Surface other = surface;
            other.Name = GetTwin(surface.Name);
            other.Group = twinGroup.value_or(surface.Group);
            const bool isPaired = other.Name != surface.Name;

            // Mirrored eggs wait until all the written ones are in, because blending depends on
            // the order. In a surface without "Left" they join the same skin; otherwise they make
            // up the other one.
            std::vector<Egg> twins;
            for (Line& line : block.Body) {
                const Egg egg = ReadEgg(line);
                surface.Add(egg);
                // An egg in the middle would meet its own mirror image and swell by a quarter of
                // its blend.
                if (egg.Center.X != 0 && hasTwins)
                    twins.push_back(MakeTwin(egg, line));
            }
            for (const Egg& twin : twins)
                (isPaired ? other : surface).Add(twin);
            // The surface is empty after the move, so its name was compared before. The twin gets
            // the next index.
            _shape.Surfaces.push_back(std::move(surface));
            if (isPaired)
                _shape.Surfaces.push_back(std::move(other));
        }

        Egg ReadEgg(Line& line) const
        {
            // The size can't be left out, since the distance to an egg is divided by each radius.
            Egg egg;
            egg.Moves = Find(line, _shape.Bones, line.Take());
            ReadWords(line,
                {
                    { "at", [&] { egg.Center = ReadPoint(line); } },
                    { "size", [&] { egg.Radii = ReadPoint(line); } },
                    { "turn", [&] { egg.Turn = ReadPoint(line); } },
                    { "blend", [&] { egg.Blend = ReadNumber(line); } },
                });
            return egg;
        }

        Egg MakeTwin(Egg egg, const Line& line) const
        {
            egg.Center = Mirror(egg.Center);
            // Mirroring in X reverses turns about Y and Z, but not those about X.
            egg.Turn = { egg.Turn.X, -egg.Turn.Y, -egg.Turn.Z };
            // An egg on "EarLeft" moves with "EarRight" on the other side; one on a middle bone
            // stays with that bone.
            egg.Moves = Find(line, _shape.Bones, GetTwin(_shape.Bones[size_t(egg.Moves)].Name));
            return egg;
        }

        void ReadPatch(Line& line)
        {
            // Without "on", a patch lies on the first surface.
            Patch patch;
            patch.Name = line.Take();
            ReadWords(line,
                {
                    { "on", [&] { patch.On = Find(line, _shape.Surfaces, line.Take()); } },
                    { "at", [&] { patch.Center = ReadPair(line); } },
                    { "size", [&] { patch.HalfSize = ReadPair(line); } },
                    { "yaw", [&] { patch.Yaw = ReadNumber(line); } },
                    { "cells", [&] { patch.Cells = int(ReadNumber(line)); } },
                    { "below", [&] { patch.IsBelow = true; } },
                    { "eye", [&] { patch.IsEye = true; } },
                });
            _shape.Patches.push_back(patch);
            if (GetTwin(patch.Name) == patch.Name)
                return;
            // The same patch is changed and stored again, so size, cells and flags are alike on
            // both sides. The surface is changed as well: two eyes may share one head, but a patch
            // on "EarLeft" has its twin on "EarRight".
            patch.Name = GetTwin(patch.Name);
            patch.Center.X = -patch.Center.X;
            patch.Yaw = -patch.Yaw;
            patch.On = Find(line, _shape.Surfaces, GetTwin(_shape.Surfaces[size_t(patch.On)].Name));
            _shape.Patches.push_back(patch);
        }

        void ReadCoat(Block& block)
        {
            Spots spots;
            spots.Surface = block.Head.Take();
            // Called for its check alone. Coats are matched by name later, where a misspelled one
            // would just never apply.
            Find(block.Head, _shape.Surfaces, spots.Surface);
            for (Line& line : block.Body)
                spots.All.push_back(ReadSpot(line));
            // A second coat for the same surface would have no effect, because Shape::GetCoat
            // stops at the first.
            _shape.Coats.push_back(std::move(spots));
        }

        static Spot ReadSpot(Line& line)
        {
            static const std::map<std::string, float Coat::*> Kinds { { "light", &Coat::Light },
                { "dark", &Coat::Dark }, { "pink", &Coat::Pink }, { "length", &Coat::Length } };
            Spot spot;
            spot.Changes = line.Find(Kinds, line.Take());
            // The amount follows the kind directly, without a word of its own, as in "dark 0.8
            // soft 0.2".
            spot.Amount = ReadNumber(line);
            // The turn is stored inverted, because Paint turns the point and not the spot.
            ReadWords(line,
                {
                    { "at", [&] { spot.Center = ReadPoint(line); } },
                    { "size", [&] { spot.Radii = ReadPoint(line); } },
                    { "turn", [&] { spot.ToSpot = Engine::Quaternion::FromEuler(ReadPoint(line)).Inverse(); } },
                    { "soft", [&] { spot.Softness = ReadNumber(line); } },
                    { "single", [&] { spot.IsSingle = true; } },
                });
            return spot;
        }

        // Must outlive the reader, so ReadShape declares the shape first.
        Shape& _shape;
    };

}

Shape ReadShape(const std::filesystem::path& path)
{
    Shape shape;
    Reader reader(shape);
    for (Block& block : ReadBlocks(path))
        reader.Read(block);
    // Checked at the end, since camera and frame may stand anywhere among the blocks. The angle
    // starts at 0, so a camera without one is refused too.
    if (shape.Camera.Angle <= 0 || shape.Frame.Resting.Width <= 0 || shape.Frame.Turned.Width <= 0)
        throw std::runtime_error(path.string() + ": a body needs a camera and a frame");
    return shape;
}

}
