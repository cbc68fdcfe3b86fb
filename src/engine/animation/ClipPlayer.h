#pragma once

#include "engine/Event.h"
#include "engine/animation/BoundFields.h"
#include "engine/animation/Clip.h"
#include "engine/animation/PlaybackSystem.h"

#include <deque>

namespace Morvane::Engine {

/// Plays clips on its object, one at a time. What they have moved stays where the last one left it.
class ClipPlayer : public Playback {
public:
    static void Describe(TypeBuilder<ClipPlayer>& type);

    /// From the beginning, in place of what plays now. False without a clip, and while the player is off.
    bool Play(const AssetRef<Clip>& clip);
    /// One of its own clips, by the name of the asset.
    bool Play(std::string_view name) { return Play(Find(name)); }
    /// The default clip.
    bool Play() { return Play(_clip); }
    /// Since the clip began; what plays goes on from where it is set.
    double GetTime() const { return _time; }
    void SetTime(double seconds) { _time = seconds; }
    /// When those before have ended.
    void Queue(const AssetRef<Clip>& clip);
    void Stop();

    bool IsPlaying() const { return bool(_playing); }
    /// None while nothing plays.
    const AssetRef<Clip>& GetPlaying() const { return _playing; }
    const AssetRef<Clip>& GetClip() const { return _clip; }
    void SetClip(AssetRef<Clip> clip) { _clip = std::move(clip); }
    virtual AssetRef<Clip> Find(std::string_view name) const;

    Event<const Clip&> Started;
    /// Also when another one takes its place, or the player is switched off.
    Event<const Clip&> Ended;

protected:
    void OnEnabled() override;
    void OnDisabled() override { Stop(); }
    bool Advance(float seconds) override;

    /// A clip is about to move what its tracks name.
    virtual void Begin(const Clip& clip);
    /// How everything stands at a time of its tracks.
    virtual void Show(const Clip& clip, float time);

    bool _playOnWake = false; ///< the default clip, whenever it is switched on

private:
    AssetRef<Clip> _clip;
    std::vector<AssetRef<Clip>> _clips;

    AssetRef<Clip> _playing;
    BoundFields _fields;
    double _time = 0;
    bool _isAtStart = false;
    std::deque<AssetRef<Clip>> _queued;
};

}
