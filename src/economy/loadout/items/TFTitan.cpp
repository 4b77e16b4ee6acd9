/*
 * Fills a titan's icon, title, figures and skills from the static tables, for a shop offer or for
 * a titan the player owns. Both Adapt overloads lead to SetTitan, which finds the titan's row by
 * rid and a level row by level, then passes a level row on to SetSkills. So rid and level have to
 * be settled before SetTitan runs.
 */
#include "economy/loadout/items/TFTitan.h"

#include "data/StaticDataManager.h"
#include "economy/loadout/items/LevelRows.h"
#include "economy/loadout/items/TitanSkillInfo.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

void TFTitan::Adapt(const pb::TFxShopItemDTO& offer) {
    SetLevelUnlock(offer.rid());
    SetTitan();
    SetCash(offer);
}

void TFTitan::Adapt(const PilotTitanPM& record, bool hasInit) {
    if (!hasInit) SetLevelUnlock(record.rid);
    state = EBtnState::HasGet;
    // Goes before SetTitan, which picks the row for health, shield and speed by this level.
    level = record.level;
    SetTitan();
    SetFireams(record.firearmSlot1, record.firearmSlot2);
    isEquiped = GetUniqueID() == Models().PilotPM()->activeTitan;
}

void TFTitan::SetTitan() {
    const Row row = StaticDataManager::instance().GetTFTitan(rid);
    if (!row->Res()) return;
    iconPath = TextOf(row->Res()->Icon());
    title = row->Res()->Title();
    weakness = row->Res()->TitanWeaknessScore();
    levelLimit = LevelCount(row);
    // Set before the skills are built: the choice of row below compares level with it, and
    // SetSkills copies it into each skill.
    SkillUnlock = row->SkillUnlock();

    const Row now = NearestLevelRow(row, level);
    if (!now) return;
    const Row ids = StaticDataManager::instance().getTFxTitanConfig();
    HP = {0, static_cast<float>(now->Hp()), ids->TitanAttributeHpEnum(), true};
    defend = {0, static_cast<float>(now->Shield()), ids->TitanAttributeShieldEnum(), true};
    // 3.6 turns metres per second into km/h: 10 in the table becomes 36.
    speed = {0, now->Speed() * 3.6f, ids->TitanAttributeSpeedEnum(), false};
    // For the look ahead, the data counts its rows from 0.
    SetSkills(level < SkillUnlock ? LevelRow(row, SkillUnlock + 1) : now);
}

void TFTitan::SetSkills(Row<fbs::TFxTitanAttribute> levelRow) {
    // Without this, a second Adapt on the same titan would list its skills twice.
    skillList.clear();
    for (const fbs::TFxTitanSkill* entry : Each(levelRow->Skill())) {
        const Shared<TitanSkillInfo> skill = MakeShared<TitanSkillInfo>();
        skill->SetUniqueID(entry->SkillRid());
        skill->levelUnlocked = SkillUnlock;
        skill->level = entry->SkillLevel();
        const Row row = StaticDataManager::instance().getSkill(entry->SkillRid());
        skill->iconPath = TextOf(row->Icon());
        skill->title = row->Title();
        for (const fbs::TextDisplay* line : Each(entry->Description())) skill->textList.emplace_back(line);
        skillList.push_back(skill);
    }
}

} // namespace varno
