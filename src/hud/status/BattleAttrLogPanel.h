#pragma once

// For developers: the numbers of the host and his titan as the server has them, with all that chips and buffs add.

#include "protocol/ProxyModelIndex.h"
#include "ui/UIComponent.h"

#include <functional>

namespace varno {

class SimpleObjPool;

class AttrCell final : public UIComponent {
public:
    enum class EWidget { NameText, NumText };

    // Of that field's changes it heeds those that are about the records with these keys.
    void SetInfo(const std::string& name, ProxyModelIndex::Id field, std::vector<int32_t> checkIds,
                 std::function<float()> value);
};

class BattleAttrLogPanel final : public UIComponent {
private:
    bool Init() override;
    void AddRowsOfPilot(int32_t uid);
    void AddRowsOfTitan(int32_t uid);
    // The record is looked up each time, since a whole push replaces it.
    template<class Find, class Member> void AddAttrInfo(std::string name, ProxyModelIndex::Id field,
                                                        std::vector<int32_t> checkIds, Find find, Member member);

    Ref<SimpleObjPool> pool;
};

} // namespace varno
