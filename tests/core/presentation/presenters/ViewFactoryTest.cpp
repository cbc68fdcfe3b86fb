/*
 * Checks which view a ViewFactory picks for an object when its map names classes at different
 * heights of a family tree. The templates carry the names of the views they stand for, so the name
 * of the created object tells which entry was chosen.
 */
#include "core/presentation/presenters/ViewFactory.h"

#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class Animal : public Engine::Object { };
class Cat : public Animal { };
class Kitten final : public Cat { };
class Dog final : public Animal { };

REGISTER_TYPE(Animal);
REGISTER_TYPE(Cat);
REGISTER_TYPE(Kitten);

class AnimalViews final : public ViewFactory<Animal> { };

REGISTER_TYPE(AnimalViews);

class ViewFactoryTest : public InjectedSceneTest {
protected:
    // Loads the factory anew with the given fields, which go in just before the closing brace and
    // so must not end in a comma. Gives "none" when no view was created.
    std::string GetViewOf(Animal& animal, const std::string& fields)
    {
        const auto& views = LoadAsset<AnimalViews>("views", R"({ "type": "AnimalViews", )" + fields + "}");
        const auto view = views.Create(animal, Instantiator);
        return view ? view->GetName() : "none";
    }
};

TEST_F(ViewFactoryTest, TheNearestClassDecides)
{
    for (const char* name : { "animal", "cat", "kitten", "other" })
        LoadAsset(name, R"({ "type": "Template", "object": { "name": ")" + std::string(name) + R"(" } })");
    Kitten kitten;
    Cat cat;
    Dog dog;

    const std::string byBases = R"("_valueMap": [ [ "Animal", "animal" ], [ "Cat", "cat" ] ])";
    // Kitten has no entry, and Cat is one step up while Animal is two, so Cat decides even though
    // Animal is listed first.
    EXPECT_EQ(GetViewOf(kitten, byBases), "cat");
    EXPECT_EQ(GetViewOf(dog, byBases), "animal");
    EXPECT_EQ(GetViewOf(kitten, R"("_valueMap": [ [ "Kitten", "kitten" ], [ "Cat", "cat" ], [ "Animal", "animal" ] ])"),
        "kitten");
    // An entry for a subclass does not serve its base, so the cat gets the default, or nothing
    // where no default is set.
    EXPECT_EQ(GetViewOf(cat, R"("_default": "other", "_valueMap": [ [ "Kitten", "kitten" ] ])"), "other");
    EXPECT_EQ(GetViewOf(cat, R"("_valueMap": [ [ "Kitten", "kitten" ] ])"), "none");
}

}
