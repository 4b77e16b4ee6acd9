#pragma once

// The server's announcements, which run across a strip one after another, in the lobby and in matches.

#include "engine/ui/Rectangle.h"
#include "lobby/shell/notices/MarqueeInfo.h"
#include "ui/UIComponent.h"

namespace varno {

class ProxyModelUpdateEvent;

class MarqueePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Common/Prefabs/Marquee";
    enum class EWidget { Text, Mask, Flag1, Flag2, Flag3, Flag4, Name1, Name2, Name3, Name4, Content };

    WindowKind KindOfWindow() const override { return WindowKind::Immortal; }
    // It is shown while a message runs, and only then.
    void OnFrame() override;

private:
    static constexpr int32_t playerCount = 4;
    static constexpr Vec2 Velocity{-50, 0};

    bool Init() override;
    void RegisterListener() override;

    void OnMarqueeUpdate(const ProxyModelUpdateEvent& event);
    void AddInfo(MarqueeInfo info);
    void StartNextScroll();
    void Show(const MarqueeInfo& info);
    void StopAndDrop(int32_t type);

    Ref<Rectangle> contentTrans;
    // The highest priority first.
    std::vector<MarqueeInfo> infoList;
};

} // namespace varno
