#pragma once

#include <string>

/// Measures how long something takes, wherever it begins and ends.
namespace Morvane::Core::StaticWatches {

void Start(int id, std::string message);
/// Logs the time of every watch with that id, earlier ones too.
void Stop(int id);

}
