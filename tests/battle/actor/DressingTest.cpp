/*
 * Dresses a battle figure and checks what can be seen of it: hats, armour, the rim of effects and
 * parachute cloths. The fixture puts its own hat and parachute rows into the sample data before
 * the figure is cloned, so the tests know which models to expect. Hats go through the avatar and
 * armour through the equipment wrapper, but both act on the same head, so their order matters.
 */
#include "app/Install.h"
#include "battle/actor/JovAvatarPlayer.h"
#include "battle/actor/JovCharacterEquipmentWrapper.h"
#include "battle/actor/JovEffectBodyPart.h"
#include "battle/actor/ParachuteModel.h"
#include "data/StaticDataManager.h"
#include "engine/picture/Renderer.h"
#include "engine/scene/Templates.h"

#include "support/Frames.h"
#include "support/SampleData.h"

#include "varno_protocol_generated.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

struct Dressing : testing::Test {
    // The first hat has "retain" 0 and hides the hair, the second has 1 and leaves it visible.
    static constexpr int32_t cap = 39001, overTheHair = 39002;

    void SetUp() override {
        // The rows are changed before the sample is put to use and before the data manager is
        // first asked for here.
        sample.content.Change("HatInfo", R"([
            {"rid": 39001, "art": {"prefebA": "Characters/Wear/field_cap_m", "prefebB": "Characters/Wear/field_cap_f",
                                   "icon": "Icons/Wear/field_cap", "retain": 0}},
            {"rid": 39002, "art": {"prefebA": "Characters/Wear/captain_m", "prefebB": "Characters/Wear/captain_f",
                                   "icon": "Icons/Wear/captain", "retain": 1}}])"_json);
        sample.content.Change("ParachuteBaseInfo", R"([
            {"rid": 37001, "art": {"prefeb": "Parachutes/cloth_37001", "icon": "Icons/Parachutes/cloth_37001", "tileX": 2,
                                   "tileY": 3, "mainColor": {"r": 255, "g": 51, "b": 0}, "reflColor": {"r": 1}}}])"_json);
        sample.Use();
        InstallRooms();
        StaticDataManager::instance();
        figure = Templates::Clone("Characters/ines_battle");
        avatar = figure->Get<JovAvatarPlayer>();
        armour = figure->Get<JovCharacterEquipmentWrapper>();
        armour->InitEquipment();
    }
    // Of what can be put on and taken off.
    std::string Seen() const {
        // Hair comes first and without a space, while each part brings one in front. So "
        // field_cap_m" means a hat and no hair, and "Hair captain_f" means both.
        std::string seen = figure->Child("Hips/Chest/Head/Hair")->Active() ? "Hair" : "";
        for (const Ref<Renderer>& part : figure->GetAllBelow<Renderer>(false)) {
            // The figure's own renderer is there whatever he wears, so it is left out.
            if (figure != &part->Object()) seen += " " + part->Object().Name();
        }
        return seen;
    }

    // Declared first, so it is destroyed last, after the references into the figure.
    SampleData sample;
    Ref<GameObject> figure;
    Ref<JovAvatarPlayer> avatar;
    Ref<JovCharacterEquipmentWrapper> armour;
};

TEST_F(Dressing, AHatTakesThePlaceOfTheHairAndGivesItBack) {
    // No row has rid 0, so nothing is put on.
    EXPECT_FALSE(avatar->Wear(JovAvatarPlayer::E_HAT, 0, true));
    avatar->Wear(JovAvatarPlayer::E_HAT, cap, true);
    EXPECT_EQ(Seen(), " field_cap_m");
    // The last argument picks the model: true takes prefebA, false prefebB. The new hat replaces
    // the old one without an UnWear between them.
    avatar->Wear(JovAvatarPlayer::E_HAT, overTheHair, false);
    EXPECT_EQ(Seen(), "Hair captain_f");
    avatar->Wear(JovAvatarPlayer::E_HAT, cap, false);
    // The hat before this one hid the hair again, so taking it off has to bring the hair back.
    avatar->UnWear(JovAvatarPlayer::E_HAT);
    EXPECT_EQ(Seen(), "Hair");
}

TEST_F(Dressing, AHatThatIsTakenOffWaitsForSomebodyOfTheSameSex) {
    const Ref<GameObject> his = avatar->Wear(JovAvatarPlayer::E_HAT, cap, true);
    // The same hat for the other sex is another model, so his is put by and not reused here; the
    // next line gets the very same object back.
    EXPECT_NE(avatar->Wear(JovAvatarPlayer::E_HAT, cap, false), his);
    EXPECT_EQ(avatar->Wear(JovAvatarPlayer::E_HAT, cap, true), his);

    // As when its scene ends.
    avatar->UnWear(JovAvatarPlayer::E_HAT);
    // The hat is destroyed while it is put by. The next Wear must notice that and make a new one
    // instead of handing out the dead one.
    his->Destroy();
    RunFor(0.1);
    EXPECT_TRUE(avatar->Wear(JovAvatarPlayer::E_HAT, cap, true));
}

TEST_F(Dressing, ArmourShowsItsLevelButNoHelmetUnderAHat) {
    using enum fb::EquipmentType;
    armour->Equip(HEAD, 1);
    // The higher level replaces the lower one, so Helmet1 is gone from the list below. The slot
    // that is no slot adds nothing.
    armour->Equip(HEAD, 2);
    armour->Equip(FOOT, 1);
    armour->Equip(NO_EQUIPMENT_SLOT, 1);
    EXPECT_EQ(Seen(), " Helmet2 BootL BootR");
    // There is no helmet of level 9 to show, so the head is bare and the hair returns.
    armour->Equip(HEAD, 9);
    armour->UnEquip(FOOT);
    EXPECT_EQ(Seen(), "Hair");

    avatar->Wear(JovAvatarPlayer::E_HAT, cap, true);
    // The hat was there first: the helmet stays hidden under it, and taking the helmet off must
    // not bring out the hair that the hat hides.
    armour->Equip(HEAD, 3);
    armour->UnEquip(HEAD);
    EXPECT_EQ(Seen(), " field_cap_m");
}

TEST_F(Dressing, TheRimOfAnEffectPulsesOnThisFigureAlone) {
    const Ref<GameObject> other = Templates::Clone("Characters/ines_battle");
    const auto rim = [](const Ref<GameObject>& of) {
        // The length of the rim colour serves as its strength, and 0 means no rim.
        return glm::length(of->Get<Renderer>()->ShownMaterial().ToLook().rim);
    };
    const Ref<JovEffectBodyPart> effects = figure->Get<JovEffectBodyPart>();
    // An index one past the last effect is ignored.
    effects->Play(static_cast<int32_t>(effects->mEffectArgs.size()));
    EXPECT_EQ(rim(figure), 0);

    effects->Play(0);
    const float least = rim(figure);
    // Half of the effect's time is where the pulse is strong; it has to be more than double what
    // it was at the start.
    RunFor(effects->mEffectArgs[0].lastTime / 2, 0.02);
    EXPECT_GT(rim(figure), least * 2);
    // The other figure comes from the same template, so a change to a shared material would show
    // here.
    EXPECT_EQ(rim(other), 0);
    effects->StopAll();
    EXPECT_EQ(rim(figure), 0);

    effects->SetTitanEnemy();
    const float ofAnEnemy = rim(figure);
    effects->Play(0);
    effects->StopAll();
    // StopAll goes back to the rim that marks an enemy, not to none at all.
    EXPECT_EQ(rim(figure), ofAnEnemy);
}

TEST_F(Dressing, AParachuteHasItsClothOrElseAPlainOne) {
    ParachuteFactory factory;
    const Material& chosen = factory.CreateParachute(37001, 0)->Object().GetBelow<Renderer>()->ShownMaterial();
    // Rid 0 has no row, which leads to the plain cloth.
    const Material& plain = factory.CreateParachute(0, 0)->Object().GetBelow<Renderer>()->ShownMaterial();
    // The row has g as 51 of 255, which is 0.2.
    EXPECT_FLOAT_EQ(chosen.GetColor(Material::color).g, 0.2f);
    EXPECT_EQ(chosen.TextureScale(Material::mainTexture), Vec2(2, 3));
    EXPECT_EQ(plain.GetColor(Material::color).g, 1);
    EXPECT_TRUE(plain.GetTexture(Material::mainTexture));
    EXPECT_TRUE(plain.GetTexture("_DecalTex"));
    EXPECT_NE(plain.GetTexture(Material::mainTexture), chosen.GetTexture(Material::mainTexture));
}

} // namespace
