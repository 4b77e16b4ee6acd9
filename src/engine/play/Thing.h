#pragma once

// What a script points at, on the screen as it is now.
//
//     Shop/Buy          by its path, as in Play.h
//     "Buy *" in Shop   by all that a text says, where * stands for anything; the path may be left out
//     25%,50%           a place, whatever is there

#include "engine/play/Sight.h"

#include <optional>
#include <string>

namespace engine {

class Words;

class Thing {
public:
    static Thing Read(Words& words);

    // All that fits, the foremost window's first. What something opaque covers comes apart: nobody sees it.
    struct Found {
        std::vector<Sight> seen, covered;
    };
    Found Find() const;
    std::vector<Sight> Seen() const { return Find().seen; }
    // Where a finger gets at it. A GameError says why none does.
    Vec2 Place() const;
    // Its middle, whatever lies over it.
    Vec2 Middle() const;

private:
    Vec2 PlaceOfText() const;
    std::vector<Sight> FindOrComplain() const;

    std::string path;
    std::optional<std::string> text;
    std::optional<Vec2> place;
};

// Whether the pattern, in which * stands for anything, is the whole text.
bool FitsPattern(std::string_view text, std::string_view pattern);

} // namespace engine
