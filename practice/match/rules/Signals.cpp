#include "practice/match/rules/Signals.h"

#include "practice/match/Commands.h"
#include "practice/match/Rules.h"

#include "varno_pb.pb.h"

namespace practice {

namespace {

void RelayMark(Match& match, Fighter& sender, const fb::CMD_MARK_Data& command) {
    const auto type = static_cast<ESignalBtnType>(command.MarkType());
    if (type < ESignalBtnType::MapSignal || type >= ESignalBtnType::Count) return;
    if (!std::isfinite(command.X()) || !std::isfinite(command.Y())) return;
    Signal(match, sender, type, {command.X(), command.Y()}, command.Dir());
}

} // namespace

void Signal(Match& match, const Fighter& sender, ESignalBtnType type, Vec2 place, int32_t detail) {
    pb::PlayerMarkDTO mark;
    mark.set_playeruid(sender.Uid());
    mark.set_x(place.x);
    mark.set_y(place.y);
    mark.set_dir(detail);
    mark.set_marktype(static_cast<int32_t>(type));
    match.scene.mark = mark;
    for (const auto& person : match.people) {
        if (!person->fighter.IsEnemyOf(sender)) match.news.To(*person, match.fight, match.scene.mark);
    }
}

void RuleSignals(Match& match) { OnCommand(match, fb::CMDType::MARK, RelayMark); }

} // namespace practice
