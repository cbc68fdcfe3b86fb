#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "support/BoardRunner.h"

#include <iostream>

int main()
{
    try {
        Morvane::Engine::BuiltContent::Load();
        Morvane::Match3::BoardRunner().Run(std::cin, std::cout);
        return 0;
    } catch (const std::exception& error) {
        Morvane::Engine::Log::Error(error.what());
        return 1;
    }
}
