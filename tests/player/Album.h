#pragma once

#include "player/PlayerStep.h"

#include <deque>
#include <filesystem>
#include <optional>
#include <set>
#include <string>

namespace Morvane {

class PlayedGame;

/// Keeps pictures of whatever a player sees for the first time, from an upright and from a wide window. The file
/// `story.txt` beside them says what is new in each.
class Album {
public:
    /// Goes on with what the folder has already.
    explicit Album(std::filesystem::path folder);

    /// After each step.
    void Look(const PlayedGame& game);
    /// What the next picture needs; none while all is known.
    std::optional<PlayerStep> ChooseStep() const;

private:
    struct Pose {
        PlayerStep Step;
        std::string File;
    };

    bool Remember(const std::string& sight);

    const std::filesystem::path _folder;
    std::set<std::string> _known;
    int _number = 0; ///< of the last picture
    std::deque<Pose> _poses;
};

}
