// The last two things that were shouted in the match, each for a while.
#pragma once

#include "ui/UIBase.h"

namespace varno {

class ShoutRoot final : public UIBase<ShoutRoot> {
public:
    enum class EWidget { LastText, firstText };

    void OnFrame() override;

private:
    void RegisterListener() override;
    void IShoutTip(const std::string& format, const std::string& message);
    void UpdateShoutContext();
    void UpdateText(const std::string& line);

    // Seconds left, of the newest line and the one before.
    float timeFirst = 0;
    float timeLast = 0;
};

} // namespace varno
