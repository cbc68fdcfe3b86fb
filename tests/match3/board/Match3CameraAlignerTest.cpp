/*
 * Loads small scenes with a camera and a canvas that hangs on it, and checks that the aligner puts
 * its anchor over the board. Moving the camera also moves the canvas and the anchor on it, so each
 * result depends on where the anchor was before. The tests therefore repeat calls and frames and
 * expect the same place again.
 */
#include "match3/board/Match3CameraAligner.h"

#include "engine/Transform.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/ui/RectTransform.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Match3 {

using Match3CameraAlignerTest = InjectedSceneTest;

/// The anchor moves along with the camera, so a second look in the same frame must not move it on.
TEST_F(Match3CameraAlignerTest, TheAnchorStandsWhereTheBoardIs)
{
    auto& main = Load(R"({ "name": "Main", "children": [
        { "name": "Camera", "position": [0, 0, -10], "components": [ { "type": "Camera" } ] },
        { "name": "Screen",
          "components": [ { "type": "RectTransform" }, { "type": "Canvas", "mode": "Camera", "camera": "@Main/Camera" } ],
          "children": [ { "name": "Anchor", "components": [
              { "type": "RectTransform", "position": [108, -216] }, { "type": "Match3CameraAligner" } ] } ] } ] })");
    // One frame lays out the canvas, so that the anchor has a real position before the aligner
    // reads it.
    RunFrame();
    auto& aligner = *main.FindChild("Screen/Anchor")->Get<Match3CameraAligner>();
    for (const Engine::Vector3 board :
        { Engine::Vector3(5, 0, 0), Engine::Vector3(5, 0, 0), Engine::Vector3(-2, 3, 0) }) {
        // The second offset equals the first and must change nothing; the third moves left and up
        // to show that old offsets do not add up.
        aligner.SetOffset(board);
        EXPECT_LT((aligner.GetTransform().GetPosition() - board).Flat().Length(), 0.001f);
        // Only x and y may follow the board; another z would change the camera's distance from it.
        EXPECT_EQ(main.FindChild("Camera")->GetTransform().GetPosition().Z, -10);
    }

    // Where there is room for 10 cells by 20, a board of 8 is shown larger, and the anchor still stands over it.
    const auto camera = main.FindChild("Camera")->Get<Engine::Camera>();
    // Taken before a board size is set, as the measure for both checks below.
    const float size = camera->GetOrthographicSize();
    aligner.SetBoardSize({ 8, 8 });
    EXPECT_EQ(camera->GetOrthographicSize(), size) << "without room it is as large as ever";
    // At 112 for a cell, this gives room for 10 across and 20 up. A board of 8 needs 8 / 10 of the
    // width but only 8 / 20 of the height, so the larger share, 0.8, sets the camera.
    aligner.GetObject().Get<Engine::RectTransform>()->SetSize({ 1120, 2240 });
    // The same size is given again so that the aligner works with the new rectangle.
    aligner.SetBoardSize({ 8, 8 });
    EXPECT_FLOAT_EQ(camera->GetOrthographicSize(), size * 0.8f);
    EXPECT_LT((aligner.GetTransform().GetPosition() - Engine::Vector3(-2, 3, 0)).Flat().Length(), 0.001f);
}

TEST_F(Match3CameraAlignerTest, AllIsInItsPlaceInTheFirstPictureOfAWindow)
{
    // Boosters is a second canvas on the same camera, outside the aligner's own, so it shows
    // whether a change of the camera reaches others in time.
    auto& main = Load(R"({ "name": "Main", "children": [
        { "name": "Camera", "position": [0, 0, -10], "components": [ { "type": "Camera" } ] },
        { "name": "Boosters", "components": [ { "type": "RectTransform" }, { "type": "Canvas", "mode": "Camera", "camera": "@Main/Camera" } ] },
        { "name": "Screen",
          "components": [ { "type": "RectTransform" }, { "type": "Canvas", "mode": "Camera", "camera": "@Main/Camera" } ],
          "children": [ { "name": "Board", "components": [
              { "type": "RectTransform" }, { "type": "WideWindowPlace", "_position": [0, -90], "_size": [1560, 1640] },
              { "type": "Match3CameraAligner" } ] } ] } ] })");
    main.FindChild("Screen/Board")->Get<Match3CameraAligner>()->SetBoardSize({ 8, 8 });
    const auto& boosters = main.FindChild("Boosters")->GetTransform();
    // The window goes from tall to wide and back, so both changes of shape are covered, as is a
    // return to an earlier size.
    for (const Engine::Vector2Int window : { Engine::Vector2Int { 500, 900 }, { 1280, 800 }, { 500, 900 } }) {
        Engine::Display::SetWindowSize(window);
        RunFrame();
        const auto scale = boosters.GetLocalScale().X;
        const auto place = boosters.GetPosition();
        // Nothing changes between the two frames. If the canvas had been placed before the camera
        // took its final size, this second frame would move or scale it, and the exact comparison
        // would fail.
        RunFrame();
        EXPECT_EQ(scale, boosters.GetLocalScale().X);
        EXPECT_EQ(place, boosters.GetPosition());
    }
}

}
