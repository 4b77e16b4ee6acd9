#include "engine/time/Calls.h"

#include "engine/object/Objects.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <map>
#include <set>

namespace engine {

namespace {

struct Call {
    Ref<Component> owner;
    // Shared with the call that is under way: it may cancel itself.
    std::shared_ptr<const std::function<void()>> function;
    double due = 0;
    std::optional<float> period;
};

// Sorts the calls of one component together.
struct Key {
    int32_t owner = 0;
    CallId call = 0;
    auto operator<=>(const Key&) const = default;
};

std::map<Key, Call>& AllCalls() {
    static auto* all = new std::map<Key, Call>;
    return *all;
}

std::set<std::pair<double, Key>>& ByTime() {
    static auto* byTime = new std::set<std::pair<double, Key>>;
    return *byTime;
}

using Place = std::map<Key, Call>::iterator;

Place Erase(Place place) {
    ByTime().erase({place->second.due, place->first});
    return AllCalls().erase(place);
}

double After(float seconds) { return Time::ExactNow() + seconds - Time::Slack; }

void Rearm(Place place) {
    auto& [key, call] = *place;
    // The same node again: a steady frame asks for no memory.
    auto node = ByTime().extract({call.due, key});
    // Keeps its beat, but makes up for none that a long frame has missed.
    call.due += *call.period;
    if (call.due <= Time::ExactNow()) call.due = After(*call.period);
    node.value().first = call.due;
    ByTime().insert(std::move(node));
}

void Make(Key key) {
    const Place place = AllCalls().find(key);
    if (place == AllCalls().end()) return; // cancelled by one before it
    const Call call = place->second;
    if (call.period && call.owner) {
        Rearm(place);
    } else {
        Erase(place);
    }
    if (call.owner) Objects::Guard(call.owner.Get(), call.period ? "CallEvery" : "CallLater", *call.function);
}

} // namespace

CallId Calls::Add(Component& owner, float after, std::optional<float> period, std::function<void()> function) {
    static CallId last = 0;
    if (owner.doomed) return 0;
    owner.hasCalls = true;
    const Key key{owner.id, ++last};
    const double due = After(std::max(0.0f, after));
    AllCalls()[key] = {&owner, std::make_shared<std::function<void()>>(std::move(function)), due, period};
    ByTime().insert({due, key});
    return key.call;
}

void Calls::Cancel(Component& owner, CallId call) {
    const Place place = AllCalls().find({owner.id, call});
    if (place != AllCalls().end()) Erase(place);
}

void Calls::Cancel(Component& owner) {
    Place place = AllCalls().lower_bound({owner.id, 0});
    while (place != AllCalls().end() && place->first.owner == owner.id) place = Erase(place);
}

void Calls::Run() {
    // What is asked for meanwhile waits for the next frame, even when it is due at once.
    static auto* due = new std::vector<Key>;
    for (const auto& [time, key] : ByTime()) {
        if (time > Time::ExactNow()) break;
        due->push_back(key);
    }
    std::ranges::sort(*due, {}, &Key::call);
    for (const Key& key : *due) Make(key);
    due->clear();
}

} // namespace engine
