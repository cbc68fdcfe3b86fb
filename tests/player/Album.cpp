/*
 * Takes pictures of sights that are new to the folder, in turns with whoever plays the steps. Look
 * compares what is on the screen with the known kinds and queues two window sizes; ChooseStep
 * offers the front one as a step, and the next Look saves its picture and drops it. While poses
 * wait, Look searches for nothing new.
 */
#include "player/Album.h"

#include "player/GameRules.h"
#include "player/PlayedGame.h"
#include "player/Sight.h"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <fstream>

namespace Morvane {

namespace {

    constexpr int FramesToSettle = 80;

}

Album::Album(std::filesystem::path folder)
    : _folder(std::move(folder))
{
    std::filesystem::create_directories(_folder);
    std::ifstream story(_folder / "story.txt");
    // At the end of the file the failed read leaves _number as it was, so numbering goes on from
    // the last entry.
    for (std::string sight; story >> _number && std::getline(story >> std::ws, sight);)
        Remember(sight);
}

/// Whether it is new. Numbers make no difference.
bool Album::Remember(const std::string& sight)
{
    std::string kind;
    std::ranges::copy_if(sight, std::back_inserter(kind), [](unsigned char letter) { return std::isalpha(letter); });
    return !kind.empty() && _known.insert(kind).second;
}

void Album::Look(const PlayedGame& game)
{
    if (!_poses.empty()) {
        game.SavePicture(_folder / _poses.front().File);
        _poses.pop_front();
        return;
    }
    auto sights = GameRules::ListPlaces();
    std::ranges::move(Sight::FindTexts(), std::back_inserter(sights));
    // Remember also notes the sight, so a second one of the same kind in this list drops out.
    std::erase_if(sights, [this](const std::string& sight) { return !Remember(sight); });
    if (sights.empty())
        return;
    ++_number;
    std::ofstream story(_folder / "story.txt", std::ios::app);
    for (const auto& sight : sights)
        story << fmt::format("{:04} {}\n", _number, sight);
    const auto turn = [this](Engine::Vector2Int size, const char* shape) {
        const PlayerStep step { .Done = PlayerStep::Kind::Resize, .Way = { { 0, size } }, .Frames = FramesToSettle };
        _poses.push_back({ step, fmt::format("{:04}-{}.png", _number, shape) });
    };
    turn({ 576, 1024 }, "upright");
    turn({ 1280, 800 }, "wide");
}

std::optional<PlayerStep> Album::ChooseStep() const
{
    return _poses.empty() ? std::nullopt : std::optional(_poses.front().Step);
}

}
