#pragma once

#include "engine/Asset.h"
#include "engine/Curve.h"
#include "engine/animation/FieldPath.h"
#include "engine/content/FieldValue.h"

#include <string>
#include <vector>

namespace Morvane::Engine {

class SceneObject;

/// One number on its way through a clip.
struct ClipTrack {
    FieldPath Target;
    Curve Values;
};

/// In content, each path has its keys: a time, then one number or more for the parts of the field.
/// { "Leaf:Transform.scale": [ [0, 1, 1], [0.05, 1.12, 0.88], [0.2, 1, 1] ] }
/// The way is smooth, unless a key ends with "straight" or "jump": so it is reached. A track may also be a curve.
/// { "Transform.position.x": { "curve": [ [0, 0, 0, 2], [1, 1] ] } }
struct ClipTracks {
    std::vector<ClipTrack> All;
};

template <>
struct FieldValue<ClipTracks> {
    static void Read(ClipTracks& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(ClipTracks&, const CloneMap&) { }
};

/// The call of a described operation of the components on the object that plays the clip.
struct ClipEvent {
    static void Describe(TypeBuilder<ClipEvent>& type);

    float Time = 0;
    std::string Call;
    ContentValue Argument; ///< a text, a number or yes/no
};

template <>
struct FieldValue<ContentValue> {
    static void Read(ContentValue& into, const ContentValue& value, ContentReader&) { into = value; }
    static void Redirect(ContentValue&, const CloneMap&) { }
};

/// How described fields of an object and of what lies below it change over a time, and what is called on the way.
class Clip : public Asset {
public:
    static void Describe(TypeBuilder<Clip>& type);

    /// In seconds; that of its longest track unless it was given.
    float GetLength() const { return _length; }
    bool IsLooping() const { return _isLooping; }
    const std::vector<ClipTrack>& GetTracks() const { return _tracks.All; }

    /// Where the tracks stand after a time since the start.
    float ToTrackTime(double seconds) const;
    /// Calls everything that lies after the first and not after the second time since the start. The object may be
    /// switched off by a call; then no further one is made.
    void RaiseEvents(SceneObject& object, double after, double until) const;

    void OnLoaded() override;

protected:
    /// What the other clip moves, unless this one moves it itself.
    void Include(const Clip& other);

private:
    float _length = 0;
    bool _isLooping = false;
    ClipTracks _tracks;
    std::vector<ClipEvent> _events;
};

}
