/*
 * Loads small scenes from JSON text and checks the components that come out of it. Plank and its
 * nested Paint announce their members by name, which is how the text reaches them, and the tests
 * then look the objects up by path. Covered are references, templates, messages with their line in
 * the text, and nesting that is too deep.
 */
#include "engine/Transform.h"
#include "engine/content/JsonReader.h"
#include "engine/content/WiredEvent.h"
#include "support/SceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Engine {

using testing::ElementsAre;

struct Paint {
    static void Describe(TypeBuilder<Paint>& type)
    {
        type.Field("colour", &Paint::Colour).Field("coats", &Paint::Coats);
    }

    Color Colour;
    int Coats = 1;
};

class Plank final : public Component {
public:
    static void Describe(TypeBuilder<Plank>& type)
    {
        // These names are the keys in the JSON and the ones quoted in messages. An operation is
        // what the "call" of a wired event can name.
        type.Field("_height", &Plank::Height)
            .Field("_paints", &Plank::Paints)
            .Field("_neighbour", &Plank::Neighbour)
            .Field("_touched", &Plank::Touched)
            .Operation("Raise", &Plank::Raise);
    }
    void Raise(const float& by) { Height += by; }

    float Height = 2;
    std::vector<Paint> Paints;
    Ref<Plank> Neighbour;
    WiredEvent<> Touched;
};
REGISTER_TYPE(Plank);

class SceneContentTest : public SceneTest { };

TEST_F(SceneContentTest, FieldsAndReferencesComeFromTheFile)
{
    // "_neighbour" points to South, which comes later in the text, so a reference must not depend
    // on the order of the objects.
    Load(R"({ "name": "House", "children": [
        { "name": "North", "position": [1, 2], "components": [ { "type": "Plank", "_height": 3,
          "_paints": [ { "colour": "#FF000080", "coats": 2 } ], "_neighbour": "@House/South",
          "_touched": [ { "target": "@House/South:Plank", "call": "Raise", "argument": 0.5 } ] } ] },
        { "name": "South", "components": [ { "type": "Plank" } ] } ] })");
    auto& north = Get<Plank>("House/North");
    EXPECT_EQ(north.Height, 3);
    EXPECT_EQ(north.GetTransform().GetPosition(), Vector3(1, 2, 0));
    EXPECT_EQ(north.Paints.at(0).Coats, 2);
    EXPECT_EQ(north.Neighbour, &Get<Plank>("House/South"));
    // The wired call hands 0.5 to South's Raise: its default height of 2 becomes 2.5, seen here
    // through North's reference.
    north.Touched.Raise();
    EXPECT_EQ(north.Neighbour->Height, 2.5f);
}

TEST_F(SceneContentTest, ATemplateIsCopiedAndSingleFieldsChanged)
{
    // The template's "@/Top" must end at the Top of the copy, and the bare "@" further down at the
    // very object that carries the component.
    LoadAsset("walls/brick", R"({ "type": "Template", "object": { "name": "Brick", "components": [
        { "type": "Plank", "_height": 5, "_neighbour": "@/Top" } ], "children": [
        { "name": "Top", "components": [ { "type": "Plank" } ] } ] } })");
    // A child without a template of its own changes the one of that name from the brick. Gate
    // itself sets no height, so the 5 stays.
    Load(R"({ "name": "Gate", "template": "walls/brick", "children": [
        { "name": "Top", "components": [ { "type": "Plank", "_height": 1, "_neighbour": "@" } ] } ] })");
    EXPECT_EQ(Get<Plank>("Gate").Height, 5);
    EXPECT_EQ(Get<Plank>("Gate").Neighbour, &Get<Plank>("Gate/Top"));
    EXPECT_EQ(Get<Plank>("Gate/Top").Height, 1);
    EXPECT_EQ(Get<Plank>("Gate/Top").Neighbour, &Get<Plank>("Gate/Top"));
}

TEST_F(SceneContentTest, WhatIsBrokenIsNamedAndTheRestAppears)
{
    Load(R"({ "name": "House", "components": [
        { "type": "Plan" },
        { "type": "Plank", "_hight": 3,
          "_height": "three",
          "_neighbour": "@House/Nort", "_paints": [ 1, { "coats": 2 } ] } ], "children": [
        { "name": "North", "template": "walls/brik" },
        { "name": "South", "components": [ { "type": "Plank" } ] },
        { "name": "South", "template": "walls/brick" } ] })");
    EXPECT_THAT(Log.Take(),
        ElementsAre(R"(test:2: unknown class "Plan", did you mean "Plank"?)",
            R"(test:6: there is no asset "walls/brik")",
            R"(test:8: "House" has a child "South" already; to change that one, leave the template out)",
            R"(test:3: Plank has no field "_hight", did you mean "_height"?)",
            R"(test:4: a number is needed, but here stands a text)",
            R"(test:5: this file has no object "@House/Nort", did you mean "@House/South"?)",
            R"(test:5: an object is needed, but here stands a whole number)"));
    // Of the two entries the bare 1 is dropped and the object with its coats is kept.
    EXPECT_EQ(Get<Plank>("House").Paints.size(), 1u);
    EXPECT_EQ(Get<Plank>("House/South").Height, 2);
}

TEST_F(SceneContentTest, AThousandLevelsOfNestingAreRefused)
{
    std::string text;
    // Each turn opens an object and an array, so the brackets go 2000 deep.
    for (int i = 0; i < 1000; ++i)
        text += R"({ "name": "Box", "children": [ )";
    EXPECT_THROW(Load(text), JsonError);
}

}
