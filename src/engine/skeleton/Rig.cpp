/*
 * Holds a figure's parts and the clips that move them, and works out its pose at a given time. The
 * parts and clips are read from content first; OnLoaded then replaces names by indices, with
 * JoinParts for parents, rest pose and drawing order, and Bind for what each clip moves. GetPose
 * relies on these tables and looks up no more names, so OnLoaded has to come before it.
 */
#include "engine/skeleton/Rig.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <numeric>

namespace Morvane::Engine {

REGISTER_TYPE(Rig);

namespace {

    /// One for a single number, two for those of a pair; none for what a part doesn't have.
    std::vector<PartPose::Channel> FindChannels(const FieldPath& path)
    {
        static const std::map<std::string, std::vector<PartPose::Channel>, std::less<>> Fields {
            { "position", { PartPose::X, PartPose::Y } }, { "rotation", { PartPose::Rotation } },
            { "scale", { PartPose::ScaleX, PartPose::ScaleY } }, { "alpha", { PartPose::Alpha } }
        };
        const auto found = Fields.find(path.Field);
        if (found == Fields.end() || path.Part >= int(found->second.size()))
            return {};
        // Part 1 of "position" gives Y alone; part 1 of "rotation" was turned away above, as there
        // is only one channel.
        if (path.Part != FieldPath::WholeField)
            return { found->second[size_t(path.Part)] };
        // One number for the whole scale goes to both of its axes. A whole position gives nothing,
        // so that Bind reports it: its axes need tracks of their own.
        return path.Field == "position" ? std::vector<PartPose::Channel>() : found->second;
    }

}

Matrix PartPose::GetPlace() const
{
    return Matrix::Of(
        { Values[X], Values[Y], 0 }, Quaternion::AroundView(Values[Rotation]), { Values[ScaleX], Values[ScaleY], 1 });
}

void RigClip::Describe(TypeBuilder<RigClip>& type) { type.Base<Clip>().Field("with", &RigClip::_included); }

void Rig::Part::Describe(TypeBuilder<Part>& type)
{
    type.Field("name", &Part::Name)
        .Field("parent", &Part::Parent)
        .Field("position", &Part::Position)
        .Field("rotation", &Part::Rotation)
        .Field("scale", &Part::Scale)
        .Field("alpha", &Part::Alpha)
        .Field("order", &Part::Order)
        .Field("picture", &Part::Picture)
        .Field("size", &Part::Size)
        .Field("joint", &Part::Joint);
}

void Rig::Describe(TypeBuilder<Rig>& type)
{
    type.Field("parts", &Rig::_parts).Field("clips", &Rig::_clips).Field("mix", &Rig::_mixTime);
}

// Clips are entered one by one, so a clip can include only those already read. That rules out
// circles, and a clip that names itself is reported like an unknown one. After such a report, the
// clip is still kept without what is missing.
void FieldValue<Rig::ClipTable>::Read(Rig::ClipTable& into, const ContentValue& value, ContentReader& reader)
{
    into.ByName.clear();
    for (const auto& [name, fields] : value.AsObject()) {
        const auto clip = std::make_shared<RigClip>();
        clip->SetPath(name);
        ReadFields(clip.get(), TypeOf<RigClip>(), fields, reader);
        for (const auto& included : clip->GetIncluded()) {
            if (const auto found = into.ByName.find(included); found != into.ByName.end())
                clip->Include(*found->second);
            else
                reader.Report(ContentError(fields, "no clip \"" + included + "\" stands above " + name));
        }
        clip->OnLoaded();
        into.ByName.emplace(name, clip);
    }
}

// The targets hold bare pointers to clips and their track values, so they are thrown away and
// bound anew whenever the rig has been loaded. The parts don't depend on the clips, but Bind looks
// for names among them.
void Rig::OnLoaded()
{
    JoinParts();
    _targets.clear();
    for (const auto& [name, clip] : _clips.ByName)
        Bind(*clip);
}

// Afterwards, each entry of _parents is either None or smaller than the part's own index, so going
// through the parts in order meets every parent before its children.
void Rig::JoinParts()
{
    _parents.clear();
    _restPose.clear();
    for (size_t i = 0; i < _parts.size(); ++i) {
        const Part& part = _parts[i];
        const int parent = part.Parent.empty() ? None : FindPart(part.Parent);
        if (!part.Parent.empty() && (parent == None || parent >= int(i)))
            Log::Error("\"" + part.Name + "\" hangs on \"" + part.Parent + "\", which must stand before it", this);
        // If part 2 hangs on part 4, or on itself, it is left without a parent once the error is
        // logged.
        _parents.push_back(parent < int(i) ? parent : None);
        // The values must stand in the order of PartPose's channels, by which GetPose overwrites
        // them.
        _restPose.push_back(
            { { part.Position.X, part.Position.Y, part.Rotation, part.Scale.X, part.Scale.Y, part.Alpha } });
    }
    _drawOrder.resize(_parts.size());
    std::iota(_drawOrder.begin(), _drawOrder.end(), 0);
    // Holds indices, as the parts themselves must stay in place for _parents. Being stable, it
    // leaves parts of equal order as they are listed: orders 1, 0, 1 give 1, 0, 2.
    std::ranges::stable_sort(_drawOrder, {}, [this](size_t part) { return _parts[part].Order; });
}

// Turns each track into one target per channel. A track whose part or field is missing is logged
// and left out, while the clip's other tracks still work.
void Rig::Bind(const Clip& clip)
{
    auto& targets = _targets[&clip];
    for (const ClipTrack& track : clip.GetTracks()) {
        const int part = FindPart(track.Target.Component);
        const auto channels = FindChannels(track.Target);
        if (part == None || channels.empty())
            Log::Error(
                "The clip " + clip.GetName() + " moves " + track.Target.GetText() + ", which is not there", this);
        else
            for (const auto channel : channels)
                targets.push_back({ size_t(part), channel, &track.Values });
    }
}

int Rig::FindPart(std::string_view name) const
{
    // Of several parts with the same name, the first one is found.
    const auto found = std::ranges::find(_parts, name, &Part::Name);
    return found == _parts.end() ? None : int(found - _parts.begin());
}

AssetRef<Clip> Rig::FindClip(std::string_view name) const
{
    const auto found = _clips.ByName.find(name);
    return found == _clips.ByName.end() ? nullptr : found->second;
}

// Starts from a copy of the rest pose, so channels that the clip doesn't move keep their values.
// Those it moves are replaced, not added to: a rest X of 5 and a track value of 3 give 3. If two
// tracks move the same channel, the later one wins. A clip that isn't bound to this rig gives the
// rest pose.
Pose Rig::GetPose(const Clip& clip, float time) const
{
    Pose pose = _restPose;
    if (const auto targets = _targets.find(&clip); targets != _targets.end())
        for (const Target& target : targets->second)
            pose[target.Part][target.Channel] = target.Values->Evaluate(time);
    return pose;
}

}
