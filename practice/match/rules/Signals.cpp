/*
 * Takes the marks that players send, checks them and passes them on to everybody who is not an
 * enemy of the sender. Map marks are also kept, one for each player, and repeated to a person who
 * returns; other signals are told once and forgotten. Both paths end in Tell, which writes the
 * mark into the scene and sends it from there.
 */
#include "practice/match/rules/Signals.h"

#include "practice/match/Commands.h"

namespace practice {

namespace {

void RelayMark(Match& match, Fighter& sender, const fb::CMD_MARK_Data& command) {
    const auto type = static_cast<ESignalBtnType>(command.MarkType());
    // The number comes from the client, and the cast accepts any value, so the range is checked
    // before anybody hears of it.
    if (type < ESignalBtnType::MapSignal || type >= ESignalBtnType::Count) return;
    if (!std::isfinite(command.X()) || !std::isfinite(command.Y())) return;
    match.The<Signals>().Send(sender, type, {command.X(), command.Y()}, command.Dir());
}

} // namespace

Signals::Signals(Match& match) : match(match) {
    OnCommand(match, fb::CMDType::MARK, RelayMark);
    match.returned.Add(this, &Signals::RepeatTo);
}

void Signals::Send(const Fighter& sender, ESignalBtnType type, Vec2 place, int32_t detail) {
    pb::PlayerMarkDTO mark;
    mark.set_playeruid(sender.Uid());
    mark.set_x(place.x);
    mark.set_y(place.y);
    mark.set_dir(detail);
    mark.set_marktype(static_cast<int32_t>(type));
    // A newer mark replaces the older one. One that was taken back is kept as well, with its place
    // below 0, so that whoever returns learns that it is gone.
    if (type == ESignalBtnType::MapSignal) marks[sender.Uid()] = mark;
    for (const auto& person : match.people) {
        if (!person->fighter.IsEnemyOf(sender)) Tell(*person, mark);
    }
}

void Signals::RepeatTo(Person& person) {
    for (const auto& [uid, mark] : marks) {
        if (!person.fighter.IsEnemyOf(match.fighters.At(uid))) Tell(person, mark);
    }
}

void Signals::Tell(Person& person, const pb::PlayerMarkDTO& mark) {
    // The scene has room for one mark only, so it must be written right before each sending.
    match.scene.mark = mark;
    match.news.To(person, match.fight, match.scene.mark);
}

} // namespace practice
