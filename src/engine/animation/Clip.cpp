/*
 * Reads the tracks of clips into curves, places a moment of playback within a clip and calls the
 * events that have been passed. A track is either a ready curve or a list of keys, whose columns
 * of values each become a track of their own. OnLoaded must run before playback, as it sorts the
 * events and settles the length by which ToTrackTime and RaiseEvents count rounds. Errors in
 * tracks go to the content reader, those of called operations to the log.
 */
#include "engine/animation/Clip.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlaybackSystem.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

REGISTER_TYPE(Clip);

namespace {

    /// Arguments of events are plain values.
    class PlainValueReader final : public ContentReader {
    public:
        FoundObject FindObject(const ContentValue& reference) override { return Refuse<FoundObject>(reference); }
        std::shared_ptr<Asset> FindAsset(const ContentValue& reference) override
        {
            return Refuse<std::shared_ptr<Asset>>(reference);
        }
        // Throwing here leads to the catch in CallOperation, so an operation isn't called with an
        // argument that could not be read.
        void Report(const ContentError& error) override { throw error; }

    private:
        template <class Result>
        Result Refuse(const ContentValue& reference)
        {
            throw ContentError(reference, "a clip can't hand over objects or assets");
        }
    };

    void CallOperation(Component& component, const Operation& operation, const ClipEvent& event)
    {
        try {
            PlainValueReader reader;
            // An operation that reads no argument gets an empty one, whatever the event holds.
            operation.Call(
                component, operation.ReadArgument ? operation.ReadArgument(event.Argument, reader) : std::any());
        } catch (...) {
            Log::CurrentException(&component);
        }
    }

    void Raise(SceneObject& object, const ClipEvent& event)
    {
        bool isKnown = false;
        // Goes by index and asks for the size each time, because a called operation may add or
        // remove components.
        for (size_t i = 0; i < object.GetComponents().size(); ++i) {
            Component& component = *object.GetComponents()[i];
            if (const Operation* operation = component.GetType().FindOperation(event.Call)) {
                isKnown = true;
                CallOperation(component, *operation, event);
            }
        }
        if (!isKnown)
            PlaybackSystem::ReportOnce("A clip calls " + event.Call + ", which nobody offers", &object);
    }

    enum class Way { Smooth, Straight, Jump };

    struct ClipKey {
        float Time = 0;
        std::vector<float> Values;
        Way Arrival = Way::Smooth;
    };

    ClipKey ReadKey(const ContentValue& value)
    {
        ClipKey key;
        const auto& items = value.AsList();
        for (const auto& item : items) {
            // A text is accepted only as the last item; elsewhere AsNumber has to cope with it.
            // [0.2, 1, 0, "jump"] gives the time 0.2, the values 1 and 0, and a jump. As this is
            // tested before the first item, a lone "jump" leaves the values empty and is refused
            // below.
            if (&item == &items.back() && item.GetKind() == ContentValue::Kind::Text) {
                if (item.AsText() != "straight" && item.AsText() != "jump")
                    throw ContentError(item, "a key is reached \"straight\" or with a \"jump\"");
                key.Arrival = item.AsText() == "jump" ? Way::Jump : Way::Straight;
            } else if (&item == &items.front()) {
                key.Time = float(item.AsNumber());
            } else {
                key.Values.push_back(float(item.AsNumber()));
            }
        }
        if (key.Values.empty())
            throw ContentError(value, "a key is a time and a value: [0.2, 1]");
        return key;
    }

    std::vector<ClipKey> ReadKeys(const ContentValue& value)
    {
        std::vector<ClipKey> keys;
        for (const auto& item : value.AsList()) {
            keys.push_back(ReadKey(item));
            if (keys.back().Values.size() != keys.front().Values.size())
                throw ContentError(item, "all keys of a track have the same number of values");
            // Equal times are refused too, since MakeCurve divides by the time between
            // neighbouring keys.
            if (keys.size() > 1 && keys.back().Time <= keys[keys.size() - 2].Time)
                throw ContentError(item, "the keys must stand in the order of their times");
        }
        if (keys.empty())
            throw ContentError(value, "a track needs a key");
        return keys;
    }

    /// Flat at the ends and where the way turns back, so that nothing swings beyond its keys.
    Curve MakeCurve(const std::vector<ClipKey>& keys, size_t part, bool isSwitch)
    {
        // The slope of the way that leads to a key from the one before it, so it can't be asked
        // for key 0.
        const auto slope = [&](size_t to) {
            return (keys[to].Values[part] - keys[to - 1].Values[part]) / (keys[to].Time - keys[to - 1].Time);
        };
        std::vector<Curve::Key> made;
        for (size_t i = 0; i < keys.size(); ++i) {
            const bool hasNext = i + 1 < keys.size();
            const float before = i > 0 ? slope(i) : 0;
            const float after = hasNext ? slope(i + 1) : 0;
            // The harmonic mean of both slopes, which stays near the flatter one: 1 and 3 give 2 *
            // 1 * 3 / 4 = 1.5. Where the signs differ or one slope is 0, as at both ends, the
            // tangent is flat.
            const float smooth = before * after > 0 ? 2 * before * after / (before + after) : 0;
            // A jump belongs to the key it arrives at, but is stored in the tangent that leaves
            // the key before, replacing what the last round put there. Tracks of a switch have
            // jumps only.
            if (i > 0 && (isSwitch || keys[i].Arrival == Way::Jump))
                made.back().OutTangent = INFINITY;
            // The outgoing side follows the arrival of the next key. With [0, 0] and [1, 2,
            // "straight"], key 0 leaves and key 1 arrives with the slope 2.
            made.push_back({ keys[i].Time, keys[i].Values[part], keys[i].Arrival == Way::Straight ? before : smooth,
                hasNext && keys[i + 1].Arrival == Way::Straight ? after : smooth });
        }
        return Curve(std::move(made));
    }

}

void FieldValue<ClipTracks>::Read(ClipTracks& into, const ContentValue& value, ContentReader& reader)
{
    into.All.clear();
    for (const auto& [name, track] : value.AsObject()) {
        try {
            const FieldPath path = FieldPath::Parse(name);
            if (const ContentValue* keys = track.Find("curve")) {
                Curve curve;
                FieldValue<Curve>::Read(curve, *keys, reader);
                into.All.push_back({ path, std::move(curve) });
                continue;
            }
            const auto keys = ReadKeys(track);
            for (size_t part = 0; part < keys.front().Values.size(); ++part) {
                FieldPath target = path;
                // Several values are spread over consecutive parts, counted from the named part or
                // from 0. A single value leaves the path as it is, so it can still mean the whole
                // field.
                if (keys.front().Values.size() > 1)
                    target.Part = std::max(path.Part, 0) + int(part);
                into.All.push_back({ target, MakeCurve(keys, part, path.Component == "SceneObject") });
            }
        } catch (const ContentError& error) {
            reader.Report(error);
        } catch (const FormatError& error) {
            // A FormatError doesn't know its place in the content, so it is reported at the track.
            reader.Report(ContentError(track, error.what()));
        }
    }
}

void ClipEvent::Describe(TypeBuilder<ClipEvent>& type)
{
    type.Field("time", &ClipEvent::Time).Field("call", &ClipEvent::Call).Field("argument", &ClipEvent::Argument);
}

void Clip::Describe(TypeBuilder<Clip>& type)
{
    type.Field("length", &Clip::_length)
        .Field("loop", &Clip::_isLooping)
        .Field("tracks", &Clip::_tracks)
        .Field("events", &Clip::_events);
}

void Clip::OnLoaded()
{
    // Events of the same time keep their order from the content, and the last element is the
    // latest, which the length below needs.
    std::ranges::stable_sort(_events, {}, &ClipEvent::Time);
    // Any length above 0 counts as given. Otherwise the latest key or event decides: a key at 1.2
    // and an event at 1.5 give 1.5.
    if (_length > 0)
        return;
    for (const ClipTrack& track : _tracks.All)
        if (!track.Values.GetKeys().empty())
            _length = std::max(_length, track.Values.GetKeys().back().Time);
    if (!_events.empty())
        _length = std::max(_length, _events.back().Time);
}

void Clip::Include(const Clip& other)
{
    // Tracks are compared by their whole target, and the one already present wins. Length and
    // events of the other clip are not taken over.
    for (const ClipTrack& track : other.GetTracks())
        if (std::ranges::find(_tracks.All, track.Target, &ClipTrack::Target) == _tracks.All.end())
            _tracks.All.push_back(track);
}

float Clip::ToTrackTime(double seconds) const
{
    // Without a loop the time stops at the end. With one it wraps: 2.5 seconds in a clip of 1
    // second give 0.5, and exactly 1 gives 0.
    if (!_isLooping || _length <= 0)
        return float(std::min(seconds, double(_length)));
    return float(std::fmod(seconds, double(_length)));
}

void Clip::RaiseEvents(SceneObject& object, double after, double until) const
{
    if (_events.empty())
        return;
    const bool repeats = _isLooping && _length > 0;
    // One step may span several rounds. With a length of 2, an event at 0.5 and a step from 1.5 to
    // 4.6, rounds 0 to 2 are tried: 0.5 has passed already, 2.5 and 4.5 are called.
    const double firstRound = repeats && after > 0 ? std::floor(after / _length) : 0;
    const double lastRound = repeats ? std::floor(until / _length) : 0;
    for (double round = firstRound; round <= lastRound; ++round)
        for (const ClipEvent& event : _events) {
            const double time = round * _length + event.Time;
            if (time <= after || time > until)
                continue;
            if (!object.IsActive())
                return;
            Raise(object, event);
        }
}

}
