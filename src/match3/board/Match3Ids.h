#pragma once

/// Under which names the match-3 scene binds what has no class of its own.
namespace Morvane::Match3::Match3Ids {

inline constexpr const char* ChipReplace = "ChipReplace";
inline constexpr const char* ChipBonusReplace = "ChipBonusReplace";
inline constexpr const char* ChipActivation = "ChipActivation";
inline constexpr const char* ColorChipTags = "ColorChipTags";
inline constexpr const char* MoveRestrictionMode = "MoveRestrictionMode";
inline constexpr const char* LevelAnimator = "LevelAnimator";
inline constexpr const char* ChipPingActivityControl = "ChipPingActivityControl";
/// The level's seeded random source.
inline constexpr const char* Random = "Match3RandomContainerId";
inline constexpr const char* TutorialMovePointerPresenter = "TutorialMovePointerPresenterId";
inline constexpr const char* TutorialUISpawnLocation = "TutorialUISpawnLocation";

}
