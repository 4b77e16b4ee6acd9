#pragma once

#include "engine/ui/Text.h"
#include "ui/UICell.h"

namespace varno {

struct ServerCellInfo final : ListRecord {
    ServerCellInfo(int32_t id, std::string nameStr) : id(id), nameStr(std::move(nameStr)) {}

    int32_t id = 0;
    std::string nameStr;
};

// A zone in the login panel's list.
class ServerCell final : public UICell {
public:
    enum class EWidget { NameText };

    void SetCell(const ListItem& item) override;

private:
    bool Init() override;

    Shared<ServerCellInfo> info;
    Ref<Text> nameText;
};

} // namespace varno
