/*
 * Turns a controller's YAML file into lists that refer to each other by index, and keeps the
 * outcome as a shared asset. One reader fills one controller in a fixed order: clips, bones,
 * parameters, turns, layers, because each later part looks up names in the earlier ones. A mistake
 * ends the reading with a ContentError, which Find catches and reports, so the caller gets an
 * empty pointer. A file with `use` has another file read whole and then only changes how fast some
 * states run.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/base/Faults.h"
#include "engine/platform/Assets.h"
#include "engine/platform/Content.h"

#include <algorithm>
#include <map>

namespace engine {

namespace {

// Find also keeps the controller under this path, so a controller and its clips need different
// file names only as files, not as assets.
std::string AnimationFile(std::string_view name) { return fmt::format("animation/{}.yaml", name); }

Value ReadAnimationFile(std::string_view name) {
    const std::string file = AnimationFile(name);
    const std::optional<std::string> text = Content::ReadText(file);
    if (!text) throw ContentError(fmt::format("there is no file '{}'", file));
    return Value::ReadYaml(*text, file);
}

// Relies on Fail not coming back, since `found` is dereferenced right after it.
const Value& EntryOf(const Value& map, std::string_view key) {
    const Value* found = map.Find(key);
    if (!found) map.Fail(fmt::format("'{}' is missing", key));
    return *found;
}

// Makes a misspelt key a fault instead of a setting that is silently left out.
void AllowOnly(const Value& map, std::initializer_list<std::string_view> keys) {
    for (const auto& [key, value] : map.AsMap()) {
        if (std::ranges::find(keys, key) == keys.end()) value.Fail(fmt::format("there is no '{}' here", key));
    }
}

// A missing key counts as an empty list. The span looks into `map`, so it must not outlive it.
std::span<const Value> ListIn(const Value& map, std::string_view key) {
    const Value* found = map.Find(key);
    return found ? found->AsList() : std::span<const Value>();
}

std::span<const Value::Entry> MapIn(const Value& map, std::string_view key) {
    const Value* found = map.Find(key);
    return found ? found->AsMap() : std::span<const Value::Entry>();
}

// Good for a single Read, which moves `made` out at its end. The methods that return a part are
// const: they look names up in what `made`, `clips` and `turns` hold so far, and the caller adds
// the part.
class ControllerReader {
public:
    using Controller = AnimatorController;

    Controller Read(const Value& written) {
        if (const Value* used = written.Find("use")) {
            AllowOnly(written, {"use", "seconds"});
            // The used file goes straight to ReadWhole, where `use` is not among the allowed keys,
            // so one `use` cannot lead to another.
            ReadWhole(ReadAnimationFile(used->AsText()));
            // Stretch needs the finished states and the lengths of their clips, so it comes after
            // the whole file is read.
            for (const auto& [state, seconds] : MapIn(written, "seconds")) Stretch(state, seconds);
        } else {
            ReadWhole(written);
        }
        // A member is not moved by a plain return; without std::move the whole controller with its
        // clips would be copied.
        return std::move(made);
    }

private:
    void ReadWhole(const Value& written) {
        AllowOnly(written, {"clips", "bones", "floats", "ints", "bools", "triggers", "turns", "layers"});
        clips = ReadAnimationFile(EntryOf(written, "clips").AsText());
        for (const Value& bone : ListIn(written, "bones")) made.bones.push_back(bone.AsText());
        if (made.bones.empty()) written.Fail("there are no bones");
        ReadParameters(written);
        // Before the layers, because ReadState copies turns out of this map by name.
        for (const auto& [name, turn] : MapIn(written, "turns")) turns[name] = ReadTurn(turn);
        for (const Value& layer : ListIn(written, "layers")) made.layers.push_back(ReadLayer(layer));
    }

    void ReadParameters(const Value& written) {
        const auto add = [&](std::string_view name, double first, bool trigger = false) {
            made.parameters.push_back({AnimatorHash(name), first, trigger});
        };
        // These two must come first: speedParameter and headingParameter are the fixed places 0
        // and 1. If a file declares "Speed" again, lookups by name still find this one, as
        // ParameterOf takes the first match.
        add("Speed", 0);
        add("Heading", 0);
        for (const auto& [name, first] : MapIn(written, "floats")) add(name, first.AsFloat());
        // The limits keep the number within int32_t, and a double holds each of those exactly.
        for (const auto& [name, first] : MapIn(written, "ints"))
            add(name, static_cast<double>(first.AsInteger(INT32_MIN, INT32_MAX)));
        for (const auto& [name, first] : MapIn(written, "bools")) add(name, first.AsBool());
        for (const Value& name : ListIn(written, "triggers")) add(name.AsText(), 0, true);
    }

    Controller::Turn ReadTurn(const Value& written) const {
        AllowOnly(written, {"by", "axis", "most", "shares"});
        Controller::Turn turn;
        turn.by = ParameterNamed(EntryOf(written, "by").AsText(), written);
        References unused;
        FieldValue<Vec3>::Read(EntryOf(written, "axis"), turn.axis, unused);
        // The sign is dropped, so -70 means the same limit as 70. Without `most` the 180 of Turn
        // stays.
        if (const Value* most = written.Find("most")) turn.most = std::abs(most->AsFloat());
        for (const auto& [bone, share] : MapIn(written, "shares"))
            turn.shares.emplace_back(BoneNamed(bone, share), share.AsFloat());
        return turn;
    }

    Controller::Layer ReadLayer(const Value& written) const {
        AllowOnly(written, {"name", "bones", "states"});
        Controller::Layer layer;
        for (const Value& bone : ListIn(written, "bones")) layer.bones.push_back(BoneNamed(bone.AsText(), bone));
        // A layer that names no bones owns all of them: with three bones it gets 0, 1 and 2.
        if (layer.bones.empty())
            for (size_t bone = 0; bone < made.bones.size(); ++bone) layer.bones.push_back(bone);

        // State hashes include the layer, so "Walk" in the layer "Base" is known as
        // AnimatorHash("Base.Walk") and may share its short name with a state of another layer.
        const std::string prefix = EntryOf(written, "name").AsText() + ".";
        const std::span<const Value> states = ListIn(written, "states");
        for (const Value& state : states) layer.states.push_back(ReadState(state, prefix));
        // A second pass, because `after` may name a state that stands further down in the same
        // layer. ReadState gave one state for each entry, so `i` fits both lists.
        for (size_t i = 0; i < states.size(); ++i) {
            for (const Value& name : ListIn(states[i], "after")) {
                const auto found = std::ranges::find(layer.states, name.AsText(), &Controller::State::name);
                if (found == layer.states.end()) name.Fail(fmt::format("there is no state '{}'", name.text));
                layer.states[i].after.push_back(found->hash);
            }
        }
        // Must precede back(), which an empty list does not have.
        if (states.empty()) written.Fail("a layer needs a state");
        // The first state that fits is played, so the last one may carry no condition, trigger or
        // predecessor; otherwise there could be moments when none fits. `until` and `speed` do not
        // hinder a beginning and are allowed.
        const Controller::State& last = layer.states.back();
        if (!last.when.empty() || !last.after.empty() || last.on != Controller::none)
            states.back().Fail("the last state of a layer must always fit");
        return layer;
    }

    Controller::State ReadState(const Value& written, const std::string& prefix) const {
        AllowOnly(written, {"name", "when", "on", "after", "until", "clip", "speed", "fade", "turns"});
        // A key that is left out gives `none`, while a name that is not declared is a fault.
        const auto parameter = [&](std::string_view key) {
            const Value* name = written.Find(key);
            return name ? ParameterNamed(name->AsText(), *name) : Controller::none;
        };
        Controller::State state;
        state.name = EntryOf(written, "name").AsText();
        state.hash = AnimatorHash(prefix + state.name);
        state.on = parameter("on");
        state.until = parameter("until");
        state.speed = parameter("speed");
        if (const Value* fade = written.Find("fade")) state.fade = fade->AsFloat();
        for (const Value& condition : ListIn(written, "when")) state.when.push_back(ReadCondition(condition));
        for (const Value& name : ListIn(written, "turns")) {
            if (!turns.contains(name.AsText())) name.Fail(fmt::format("there is no turn '{}'", name.text));
            state.turns.push_back(turns.at(name.text));
        }
        // Without `clip` the state keeps an empty one, with no tracks and a length of 0.
        if (const Value* name = written.Find("clip")) ReadClip(*name, state);
        return state;
    }

    // Each state gets its own copy of the clip, even when several name the same one. boneOfTrack
    // runs parallel to clip.tracks: entry i is the bone that track i turns.
    void ReadClip(const Value& name, Controller::State& state) const {
        const Value* written = clips.Find(name.AsText());
        if (!written) name.Fail(fmt::format("there is no clip '{}'", name.text));
        try {
            state.clip = Clip::Read(*written);
            for (const Clip::Track& track : state.clip.tracks) {
                state.boneOfTrack.push_back(BoneNamed(track.object, *written));
                // Bone 0 is the first in the controller's list, whichever bones the layer owns.
                if (!track.moves.empty() && state.boneOfTrack.back() != 0) written->Fail("only the first bone moves");
            }
        } catch (const ContentError& error) {
            // The clip stands in another file than the state, so its name is added to help find
            // the mistake.
            throw ContentError(fmt::format("{} (in the clip '{}')", error.what(), name.text));
        }
    }

    // "IsAim", "not IsAim" or "Forward Input > 0.5".
    Controller::Condition ReadCondition(const Value& written) const {
        const std::string& text = written.AsText();
        const size_t sign = text.find_first_of("<>=!");
        if (sign == text.npos) {
            const bool denied = text.starts_with("not ");
            // A bare name is compared with 0: "IsAim" holds below and above it, thus for anything
            // but 0, and "not IsAim" only when equal.
            return {ParameterNamed(text.substr(denied ? 4 : 0), written), 0, !denied, denied, !denied};
        }
        // In "Forward Input > 0.5" the sign is at 14 and the gap at 15, which gives the name
        // "Forward Input", the sign ">" and the number "0.5". Names may hold spaces, and the sign
        // needs one on either side.
        const size_t gap = text.find(' ', sign);
        const std::string how = text.substr(sign, gap - sign);
        const bool below = how == "<" || how == "<=" || how == "!=";
        const bool above = how == ">" || how == ">=" || how == "!=";
        const bool equal = how == "==" || how == "<=" || how == ">=";
        // Checked before the text is cut, since `sign - 1` would wrap around for a sign at the
        // very start.
        if (sign == 0 || gap == text.npos || !(below || equal || above)) written.Fail("this is no comparison");
        // A copy with only its text exchanged, so that AsFloat reads the number as it would any
        // other value.
        Value number = written;
        number.text = text.substr(gap + 1);
        return {ParameterNamed(text.substr(0, sign - 1), written), number.AsFloat(), below, equal, above};
    }

    void Stretch(const std::string& name, const Value& seconds) {
        // Written as a negation so that NaN is refused too.
        if (!(seconds.AsFloat() > 0)) seconds.Fail("this must be more than 0");
        for (Controller::Layer& layer : made.layers) {
            const auto state = std::ranges::find(layer.states, name, &Controller::State::name);
            if (state == layer.states.end()) continue;
            // A clip of 1 second that should take 2 gets a rate of 0.5. The name comes without its
            // layer, so only the first layer that has such a state is changed.
            state->rate = state->clip.length / seconds.AsFloat();
            return;
        }
        seconds.Fail(fmt::format("there is no state '{}'", name));
    }

    size_t ParameterNamed(const std::string& name, const Value& at) const {
        const size_t found = made.ParameterOf(AnimatorHash(name));
        if (found == Controller::none) at.Fail(fmt::format("there is no parameter '{}'", name));
        return found;
    }

    size_t BoneNamed(const std::string& name, const Value& at) const {
        const auto found = std::ranges::find(made.bones, name);
        if (found == made.bones.end()) at.Fail(fmt::format("there is no bone '{}'", name));
        return static_cast<size_t>(found - made.bones.begin());
    }

    // Filled step by step; BoneNamed and ParameterNamed see only what has been added before they
    // are called.
    Controller made;
    Value clips;
    std::map<std::string, Controller::Turn> turns;
};

} // namespace

Shared<const AnimatorController> AnimatorController::Find(std::string_view name) {
    const std::string file = AnimationFile(name);
    // This asks whether the file was tried before, not whether it was sound: the kept pointer may
    // itself be empty, and then it is returned without a second report.
    if (const auto known = Assets::Find<const AnimatorController>(file)) return *known;

    Shared<const AnimatorController> made;
    try {
        made = std::make_shared<const AnimatorController>(ControllerReader().Read(ReadAnimationFile(name)));
    } catch (const ContentError& error) {
        Faults::Report("the animator controller '{}' is of no use: {}", name, error.what());
    }
    // Also when it is none: a hundred figures need no hundred log lines.
    Assets::Keep(file, made);
    return made;
}

// Gives the first match, or `none` for an unknown hash, which callers must check before using it
// as an index.
size_t AnimatorController::ParameterOf(int32_t hash) const {
    const auto found = std::ranges::find(parameters, hash, &Parameter::hash);
    return found == parameters.end() ? none : static_cast<size_t>(found - parameters.begin());
}

} // namespace engine
