#include "Shape.h"

#include "Line.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <utility>

namespace Morvane::Tools {

namespace {

    float FlowTogether(float a, float b, float width)
    {
        if (width <= 0)
            return std::min(a, b);
        const float overlap = std::max(width - std::abs(a - b), 0.f) / width;
        return std::min(a, b) - overlap * overlap * width * 0.25f;
    }

    float GetEggDistance(Vector3 point, Vector3 radii)
    {
        const Vector3 scaled { point.X / radii.X, point.Y / radii.Y, point.Z / radii.Z };
        const float far = scaled.Length();
        const float steep = Vector3(scaled.X / radii.X, scaled.Y / radii.Y, scaled.Z / radii.Z).Length();
        return steep < 1e-6f ? -std::min({ radii.X, radii.Y, radii.Z }) : far * (far - 1) / steep;
    }

    Vector3 Mirror(Vector3 point) { return { -point.X, point.Y, point.Z }; }

    /// "EarLeft" and "EarRight" are twins.
    std::string GetTwin(const std::string& name)
    {
        const size_t left = name.find("Left");
        return left == std::string::npos ? name : name.substr(0, left) + "Right" + name.substr(left + 4);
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
            const std::string kind = block.Head.Take();
            if (kind == "camera")
                ReadCamera(block.Head);
            else if (kind == "frame")
                ReadFrame(block.Head);
            else if (kind == "bone")
                ReadBone(block.Head);
            else if (kind == "surface")
                ReadSurface(block);
            else if (kind == "patch")
                ReadPatch(block.Head);
            else if (kind == "coat")
                ReadCoat(block);
            else
                block.Head.Fail("'" + kind + "' is none of: camera, frame, bone, surface, patch, coat");
        }

    private:
        static float ReadNumber(Line& line) { return float(line.Number(line.Take())); }
        static Vector2 ReadPair(Line& line)
        {
            const float x = ReadNumber(line);
            return { x, ReadNumber(line) };
        }
        static Vector3 ReadPoint(Line& line)
        {
            const Vector2 flat = ReadPair(line);
            return { flat, ReadNumber(line) };
        }

        template <class T>
        static int Find(const Line& line, const std::vector<T>& all, const std::string& name)
        {
            const auto found = std::ranges::find(all, name, &T::Name);
            if (found == all.end())
                line.Fail("there is no '" + name + "' yet");
            return int(found - all.begin());
        }

        static Engine::Rect ReadRect(Line& line)
        {
            const Vector2 corner = ReadPair(line);
            const Vector2 size = ReadPair(line);
            return { corner.X, corner.Y, size.X, size.Y };
        }

        void ReadCamera(Line& line)
        {
            while (!line.IsEmpty()) {
                const std::string word = line.Take();
                if (word == "at")
                    _shape.Camera.Eye = ReadPoint(line);
                else if (word == "to")
                    _shape.Camera.Target = ReadPoint(line);
                else if (word == "angle")
                    _shape.Camera.Angle = ReadNumber(line);
                else
                    line.Fail("a camera has no '" + word + "'");
            }
        }

        void ReadFrame(Line& line)
        {
            while (!line.IsEmpty()) {
                const std::string word = line.Take();
                if (word == "resting")
                    _shape.Frame.Resting = ReadRect(line);
                else if (word == "turned")
                    _shape.Frame.Turned = ReadRect(line);
                else
                    line.Fail("a frame has no '" + word + "'");
            }
        }

        void ReadBone(Line& line)
        {
            Bone bone;
            bone.Name = line.Take();
            while (!line.IsEmpty()) {
                const std::string word = line.Take();
                if (word == "of")
                    bone.Parent = Find(line, _shape.Bones, line.Take());
                else if (word == "at")
                    bone.Pivot = ReadPoint(line);
                else
                    line.Fail("a bone has no '" + word + "'");
            }
            _shape.Bones.push_back(bone);
            if (GetTwin(bone.Name) == bone.Name)
                return;
            const std::string parent = GetTwin(_shape.Bones[size_t(bone.Parent)].Name);
            _shape.Bones.push_back({ GetTwin(bone.Name), Find(line, _shape.Bones, parent), Mirror(bone.Pivot) });
        }

        void ReadSurface(Block& block)
        {
            Surface surface;
            surface.Name = block.Head.Take();
            bool hasTwins = true;
            std::optional<int> twinGroup;
            while (!block.Head.IsEmpty()) {
                const std::string word = block.Head.Take();
                if (word == "edge")
                    surface.Edge = ReadNumber(block.Head);
                else if (word == "single")
                    hasTwins = false;
                else if (word == "hidden")
                    surface.IsHidden = true;
                else if (word == "lifted")
                    surface.IsLifted = true;
                else if (word == "bare")
                    surface.IsBare = true;
                else if (word == "group")
                    surface.Group = int(ReadNumber(block.Head));
                else if (word == "twin")
                    twinGroup = int(ReadNumber(block.Head));
                else
                    block.Head.Fail("a surface has no '" + word + "'");
            }
            const bool isPaired = GetTwin(surface.Name) != surface.Name;
            Surface other;
            other.Name = GetTwin(surface.Name);
            other.Edge = surface.Edge;
            other.IsHidden = surface.IsHidden;
            other.IsLifted = surface.IsLifted;
            other.IsBare = surface.IsBare;
            other.Group = twinGroup.value_or(surface.Group);
            std::vector<Egg> twins;
            for (Line& line : block.Body) {
                const Egg egg = ReadEgg(line);
                surface.Add(egg);
                if (egg.Center.X == 0 || !hasTwins)
                    continue;
                Egg twin = egg;
                twin.Center = Mirror(egg.Center);
                twin.Turn = { egg.Turn.X, -egg.Turn.Y, -egg.Turn.Z };
                twin.Moves = Find(line, _shape.Bones, GetTwin(_shape.Bones[size_t(egg.Moves)].Name));
                if (isPaired)
                    other.Add(twin);
                else
                    twins.push_back(twin);
            }
            for (const Egg& twin : twins)
                surface.Add(twin);
            _shape.Surfaces.push_back(std::move(surface));
            if (isPaired)
                _shape.Surfaces.push_back(std::move(other));
        }

        Egg ReadEgg(Line& line) const
        {
            Egg egg;
            egg.Moves = Find(line, _shape.Bones, line.Take());
            while (!line.IsEmpty()) {
                const std::string word = line.Take();
                if (word == "at")
                    egg.Center = ReadPoint(line);
                else if (word == "size")
                    egg.Radii = ReadPoint(line);
                else if (word == "turn")
                    egg.Turn = ReadPoint(line);
                else if (word == "blend")
                    egg.Blend = ReadNumber(line);
                else
                    line.Fail("an egg has no '" + word + "'");
            }
            return egg;
        }

        void ReadPatch(Line& line)
        {
            Patch patch;
            patch.Name = line.Take();
            while (!line.IsEmpty()) {
                const std::string word = line.Take();
                if (word == "on")
                    patch.On = Find(line, _shape.Surfaces, line.Take());
                else if (word == "at")
                    patch.Center = ReadPair(line);
                else if (word == "size")
                    patch.HalfSize = ReadPair(line);
                else if (word == "yaw")
                    patch.Yaw = ReadNumber(line);
                else if (word == "cells")
                    patch.Cells = int(ReadNumber(line));
                else if (word == "below")
                    patch.IsBelow = true;
                else if (word == "eye")
                    patch.IsEye = true;
                else
                    line.Fail("a patch has no '" + word + "'");
            }
            _shape.Patches.push_back(patch);
            if (GetTwin(patch.Name) == patch.Name)
                return;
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
            Find(block.Head, _shape.Surfaces, spots.Surface);
            for (Line& line : block.Body)
                spots.All.push_back(ReadSpot(line));
            _shape.Coats.push_back(std::move(spots));
        }

        static Spot ReadSpot(Line& line)
        {
            static const std::map<std::string, float Coat::*> Kinds { { "light", &Coat::Light },
                { "dark", &Coat::Dark }, { "pink", &Coat::Pink }, { "length", &Coat::Length } };
            Spot spot;
            const std::string kind = line.Take();
            if (!Kinds.contains(kind))
                line.Fail("a coat has no '" + kind + "'");
            spot.Changes = Kinds.at(kind);
            spot.Amount = ReadNumber(line);
            while (!line.IsEmpty()) {
                const std::string word = line.Take();
                if (word == "at")
                    spot.Center = ReadPoint(line);
                else if (word == "size")
                    spot.Radii = ReadPoint(line);
                else if (word == "turn")
                    spot.ToSpot = Engine::Quaternion::FromEuler(ReadPoint(line)).Inverse();
                else if (word == "soft")
                    spot.Softness = ReadNumber(line);
                else if (word == "single")
                    spot.IsSingle = true;
                else
                    line.Fail("a spot has no '" + word + "'");
            }
            return spot;
        }

        Shape& _shape;
    };

}

void Surface::Add(const Egg& egg) { _eggs.push_back({ egg, Engine::Quaternion::FromEuler(egg.Turn).Inverse() }); }

float Surface::GetDistance(Vector3 point) const
{
    constexpr float Nowhere = 1e9f;
    float distance = Nowhere;
    for (const auto& [egg, toEgg] : _eggs)
        distance = FlowTogether(
            distance, GetEggDistance(toEgg * (point - egg.Center), egg.Radii), distance == Nowhere ? 0 : egg.Blend);
    return distance;
}

Vector3 Surface::GetNormal(Vector3 point) const
{
    constexpr float Step = 0.004f;
    const auto climb = [&](Vector3 way) { return GetDistance(point + way) - GetDistance(point - way); };
    return Vector3(climb({ Step, 0, 0 }), climb({ 0, Step, 0 }), climb({ 0, 0, Step })).Normalized();
}

Skin Surface::GetSkin(Vector3 point) const
{
    constexpr float Softness = 0.035f;
    std::array<float, 256> pulls {};
    for (const auto& [egg, toEgg] : _eggs) {
        const float distance = GetEggDistance(toEgg * (point - egg.Center), egg.Radii);
        auto& pull = pulls[size_t(egg.Moves)];
        pull = std::max(pull, std::exp(-std::max(distance, 0.f) / Softness));
    }
    Skin skin;
    float sum = 0;
    for (size_t i = 0; i < skin.Bones.size(); ++i) {
        auto* strongest = std::ranges::max_element(pulls);
        skin.Bones[i] = uint8_t(strongest - pulls.begin());
        skin.Weights[i] = *strongest;
        sum += std::exchange(*strongest, 0);
    }
    for (float& weight : skin.Weights)
        weight /= sum;
    return skin;
}

void Surface::GetBounds(Vector3& low, Vector3& high) const
{
    low = Vector3::One() * 1e9f;
    high = -low;
    for (const auto& [egg, toEgg] : _eggs) {
        const float reach = std::max({ egg.Radii.X, egg.Radii.Y, egg.Radii.Z });
        const auto& [x, y, z] = egg.Center;
        low = { std::min(low.X, x - reach), std::min(low.Y, y - reach), std::min(low.Z, z - reach) };
        high = { std::max(high.X, x + reach), std::max(high.Y, y + reach), std::max(high.Z, z + reach) };
    }
}

Shape Shape::Read(const std::filesystem::path& path)
{
    Shape shape;
    Reader reader(shape);
    for (Block& block : ReadBlocks(path))
        reader.Read(block);
    if (shape.Camera.Angle <= 0 || shape.Frame.Resting.Width <= 0 || shape.Frame.Turned.Width <= 0)
        throw std::runtime_error(path.string() + ": a body needs a camera and a frame");
    return shape;
}

float Shape::GetDistance(const Surface& surface, Vector3 point) const
{
    float distance = surface.GetDistance(point);
    for (const auto& other : Surfaces)
        if (!surface.IsLifted && !other.IsLifted && !other.IsHidden)
            distance = std::min(distance, other.GetDistance(point));
    return distance;
}

/// "EarRight" has the coat of "EarLeft".
Coat Shape::GetCoat(const Surface& surface, Vector3 point) const
{
    for (const Spots& spots : Coats)
        if (surface.Name == spots.Surface || surface.Name == GetTwin(spots.Surface))
            return spots.GetCoat(point);
    return { 0, 0, 0, 0 };
}

float Shape::GetOpenness(const Surface& surface, Vector3 point, Vector3 normal) const
{
    constexpr int Probes = 5;
    constexpr float Reach = 0.30f;
    constexpr float FloorWeight = 0.18f; // the floor counts weakly, else white paws look dirty
    float closed = 0;
    float sum = 0;
    float scale = 1;
    for (int i = 1; i <= Probes; ++i, scale *= 0.75f) {
        const float height = Reach * float(i) / Probes;
        const Vector3 at = point + normal * (height + 0.01f);
        const float free = std::min(GetDistance(surface, at), std::max(at.Y, 0.f) + FloorWeight);
        closed += std::max(height - free, 0.f) / height * scale;
        sum += scale;
    }
    const float light = GetLight(surface, point + normal * 0.08f, Vector3(-0.4f, 0.9f, 0.7f).Normalized());
    return std::clamp(1 - closed / sum, 0.f, 1.f) * (0.45f + 0.55f * light);
}

/// How much of a soft lamp a point sees.
float Shape::GetLight(const Surface& surface, Vector3 point, Vector3 toLamp) const
{
    constexpr float Softness = 0.45f;
    float seen = 1;
    for (float way = 0.06f; way < 1.6f; way += 0.06f)
        seen = std::min(seen, 0.5f + 0.5f * GetDistance(surface, point + toLamp * way) / (way * Softness));
    return std::clamp(seen, 0.f, 1.f);
}

}
