/*
 * Take waits for the object pool and then puts all its numbers into one map, under names that tell
 * what was counted. GrowthSince compares two such maps by name, and Sum adds up the entries whose
 * names begin alike. A census is a copy of numbers and does not change with the game, so one must
 * be taken before and one after the work in question.
 */
#pragma once

// The numbers of all that a battle could leave behind.
//
//     const Census before = Census::Take();
//     PlayAMatch();
//     EXPECT_THAT(Census::Take().GrowthSince(before), testing::IsEmpty());

#include "battle/entity/JovEntityManager.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"
#include "engine/play/Play.h"
#include "game/clock/JovClientFrame.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovUserCommand.h"
#include "game/commands/JovUsercmdWrap.h"
#include "net/link/Packet.h"
#include "proxymodel/ProxyModelManager.h"

#include <map>

namespace varno {

class Census {
public:
    static Census Take() {
        engine::Play::Wait(6); // the object pool is in no hurry
        Census census;
        for (const auto& scene : Objects::AllScenes()) {
            // Top objects of the same name share an entry, also across scenes, and their trees add
            // up in it.
            for (const GameObject* top : scene->Tops()) CountTree(*top, census.counts["objects in " + top->Name()]);
        }
        census.CountListeners();
        census.CountLent<JovClientEvent, JovClientFrame, JovUserCommand, JovUsercmdWrap, Packet>();
        census.counts["entities"] = JovEntityManager::instance().Count();
        census.counts["handles"] = JovPlayerManager::instance().GetEnitityTable().Count();
        return census;
    }

    // "name: before, after"
    std::vector<std::string> GrowthSince(Census before) const {
        // The older census is a copy because looking up a name that it lacks inserts a 0. A new
        // name thus counts as growth from 0, while a name that has vanished or shrunk is not
        // mentioned.
        std::vector<std::string> grown;
        for (const auto& [name, count] : counts) {
            if (count > before.counts[name])
                grown.push_back(fmt::format("{}: {}, {}", name, before.counts[name], count));
        }
        return grown;
    }

    // Of "objects" or "listeners".
    size_t Sum(std::string_view kind) const {
        size_t sum = 0;
        // "listeners" covers both those of events and those of fields.
        for (const auto& [name, count] : counts) sum += name.starts_with(kind) ? count : 0;
        return sum;
    }

private:
    static void CountTree(const GameObject& object, size_t& count) {
        // The object itself counts too: one with two childless children gives 3.
        ++count;
        for (const GameObject* child : object.Children()) CountTree(*child, count);
    }
    void CountListeners() {
        // The bus tells only the log: "id, count".
        LogCapture log;
        EventManager::instance().CheckUnRegis();
        for (const auto& line : log.Lines()) {
            const size_t comma = line.text.find(',');
            // A line "12, 3" becomes "listeners of event 12" with the value 3, as stoul skips the
            // space. Each captured line must have this form, so nothing else may log while the
            // capture lives.
            counts["listeners of event " + line.text.substr(0, comma)] = std::stoul(line.text.substr(comma + 1));
        }
        for (const auto& [id, listener] : Models().eventHandlers) {
            if (const size_t count = listener.BubbleEventHandler.Count())
                counts[fmt::format("listeners of field {}", id)] = count;
        }
    }
    template<class... T> void CountLent() {
        ((counts[TypeName(typeid(T))] = SmartReferencePool::UsedObjectAmount<T>()), ...);
    }

    std::map<std::string, size_t> counts;
};

} // namespace varno
