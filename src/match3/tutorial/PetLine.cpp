/*
 * Shows a line of text and hides it again at the next press or once the time is up. Tell starts
 * both waits, and both lead to End, which drops the press handler before the hiding animation
 * plays.
 */
#include "match3/tutorial/PetLine.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/graphics/TextLabel.h"
#include "engine/input/Pointers.h"

namespace Morvane::Match3 {

void PetLine::Describe(Engine::TypeBuilder<PetLine>& type)
{
    type.Field("_animation", &PetLine::_animation)
        .Field("_label", &PetLine::_label)
        .Field("_seconds", &PetLine::_seconds);
}

void PetLine::Tell(const std::string& text)
{
    _label->SetText(text);
    _animation->Play(Core::SimpleAnimationType::Show);
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(this, &PetLine::OnPressed);
    _ending = Start(EndLater());
}

Engine::Routine PetLine::EndLater()
{
    co_await Engine::Seconds(_seconds);
    End();
}

void PetLine::OnPressed()
{
    // Without this, a press after 1 of 4 seconds would be followed 3 seconds later by a second
    // End, which could cut short a newer line.
    Stop(_ending);
    End();
}

void PetLine::End()
{
    StopListening();
    _animation->Play(Core::SimpleAnimationType::Hide);
}

void PetLine::StopListening()
{
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Remove(this, &PetLine::OnPressed);
}

}
