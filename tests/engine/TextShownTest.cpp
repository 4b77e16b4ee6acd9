/*
 * Checks what a Text component shows by measuring its preferred size and reading the corners of
 * its mesh, with no picture compared. The fixture puts one Text of 200 by 100 on a test canvas;
 * its helpers set a string and return a width or a count of lines, so the string they leave behind
 * is part of the state. Where the screen size or the canvas scale changes, Canvas::UpdateAll must
 * run before the mesh is read. The later tests follow letters into the font's shared texture,
 * which may be replaced while texts still hold corners in it.
 */
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Font.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextLines.h"
#include "support/Screens.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

using namespace engine;

namespace {

class TextShownTest : public testing::Test, protected TestCanvas {
protected:
    // Leaves the string set, so a later Mesh() or PreferredHeight() speaks of the string measured
    // last.
    float Width(std::string_view string) {
        text.SetString(string);
        return text.PreferredWidth();
    }
    // Divides the height by that of a single "x" under the same font size and width. The text says
    // "x" afterwards, so set the string again before reading more from it.
    float Lines(std::string_view string) {
        text.SetString(string);
        const float height = text.PreferredHeight();
        text.SetString("x");
        return std::round(height / text.PreferredHeight());
    }
    // Four corners make one letter. Tags that are taken out and letters without a picture add
    // none.
    size_t Letters() { return text.Mesh().vertices.size() / 4; }

    Text& text = Add<Text>("text", {200, 100});
};

TEST_F(TextShownTest, HasTheLettersOfAllLanguages) {
    // Measured before the log is captured, so that anything logged for this letter does not count
    // below.
    const float box = Width("\U0001F47D"); // of which no font knows
    LogCapture log;
    for (const char* letters : {"AZaz09", "ЖЯжя", "กฮ", "ăằẵỹ", "가힣", "国國", "あア々", "ßéñçğış"}) {
        for (std::string_view rest = letters; !rest.empty();) {
            // The length in bytes follows from the first one. Where char is signed, ASCII is
            // positive; bit 0x20 is clear in the first of two bytes and set in the first of three.
            // Ж begins with D0 and takes 2, 国 begins with E5 and takes 3. A letter of four bytes
            // would be cut, so the list must hold none.
            const size_t length = rest[0] > 0 ? 1 : (rest[0] & 0x20) == 0 ? 2 : 3;
            const std::string letter(rest.substr(0, length));
            EXPECT_GT(Width(letter), 0) << letter;
            EXPECT_NE(Width(letter), box) << letter;
            rest.remove_prefix(length);
        }
    }
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(TextShownTest, WidthGrowsWithLettersAndSizeOnly) {
    const float one = Width("W");
    EXPECT_NEAR(Width("WWWW"), 4 * one, 1e-3f);
    // Twice the width at 48 means that the fixture's text starts at size 24.
    text.SetFontSize(48);
    EXPECT_NEAR(Width("W"), 2 * one, 1e-3f);
    EXPECT_GT(Width("<b>W</b>"), 2 * one);
    // The screen is now twice the reference size. Preferred widths are in units of the canvas, so
    // they must not grow with its pixels.
    TheScreen().size = {1600, 1200};
    canvas.referenceSize = {800, 600};
    Canvas::UpdateAll();
    EXPECT_NEAR(Width("W"), 2 * one, 1e-3f);
}

// Were the rest of the text searched for each tag, this would not end.
TEST_F(TextShownTest, TagsThatAreNeverClosedCostNoMoreThanLetters) {
    std::string tags;
    for (int32_t i = 0; i < 300'000; ++i) tags += "<b>";
    text.SetString(tags);
    // No tag is closed, so each stays as three plain letters: 900,000 in all.
    EXPECT_EQ(TextLines::Of(text, 1000).letters.size(), tags.size());
}

TEST_F(TextShownTest, MarkUpIsTakenOutWhereItIsWellFormed) {
    const float plain = Width("Hello");
    // The accepted forms: a colour by name, by digits with or without alpha, a value in quotes, a
    // tag that ends within the word, and one colour inside another. Equal width shows that no
    // letter of a tag is left over.
    for (const char* marked :
         {"<color=red>Hello</color>", "<color=#FFB82AFF>He</color>llo", "<color=\"#FF0000\">Hello</color>",
          "<size=24>Hello</size>", "<color=red><color=blue>Hello</color></color>"}) {
        EXPECT_NEAR(Width(marked), plain, 1e-3f) << marked;
    }
    // Each of these must be as wide with mark-up on as with it off, which means that all of its
    // characters are shown. The loop leaves mark-up off, and the check after it depends on that.
    for (const char* literal :
         {"<b>Hello", "Hello</b>", "<color=nothing>Hello</color>", "<size=-1>Hello</size>", "<Hello>", "<", "<b"}) {
        text.SetMarkUp(true);
        const float width = Width(literal);
        text.SetMarkUp(false);
        EXPECT_NEAR(Width(literal), width, 1e-3f) << literal;
    }
    // What players write means what it says.
    EXPECT_GT(Width("<color=red>Hello</color>"), 2 * plain);

    text.SetMarkUp(true);
    // The text's own alpha also applies inside a colour tag: 255 times 0.5 rounds to 128 for the
    // blue letter too, while its red, green and blue come from the tag alone.
    text.SetColor({1, 1, 1, 0.5f});
    text.SetString("a<color=#0000FF>b</color>c");
    const std::vector<Vertex>& vertices = text.Mesh().vertices;
    ASSERT_EQ(vertices.size(), 12u);
    // Corners 0, 4 and 8 are the first ones of a, b and c, since the tags have no corners.
    EXPECT_EQ(vertices[0].color, (std::array<uint8_t, 4>{255, 255, 255, 128}));
    EXPECT_EQ(vertices[4].color, (std::array<uint8_t, 4>{0, 0, 255, 128}));
    EXPECT_EQ(vertices[8].color, vertices[0].color);
}

// A player's name may be fifteen of the widest letters.
TEST_F(TextShownTest, ShrinksALineThatDoesNotWrapToItsRoom) {
    text.SetWrap(false);
    text.SetString("WWWWWWWWWWWWWWW");
    // Measures the mesh from its leftmost to its rightmost corner. PreferredWidth would not do, as
    // it tells what the text would like and not what was drawn.
    const auto shownWidth = [&](float room) {
        text.Rect().SetWidth(room);
        const auto [left, right] =
            std::ranges::minmax(text.Mesh().vertices, {}, [](const Vertex& at) { return at.position.x; });
        return right.position.x - left.position.x;
    };
    const float full = shownWidth(2000);
    // Spare room does not enlarge the line.
    EXPECT_NEAR(shownWidth(full + 20), full, 1);
    EXPECT_LE(shownWidth(full * 0.7f), full * 0.7f);
    // It shrinks about as far as it must: given 0.7 of its full width, it still fills more than
    // 0.5.
    EXPECT_GT(shownWidth(full * 0.7f), full * 0.5f);
}

TEST_F(TextShownTest, BreaksLinesWhereTheLanguageAllows) {
    // One unit more than "four words " needs, so that "four words" and "stand here" get a line
    // each.
    text.Rect().SetWidth(Width("four words ") + 1);
    EXPECT_EQ(Lines("four words stand here"), 2);
    // The line break at the end opens a third line, though nothing stands on it.
    EXPECT_EQ(Lines("one\ntwo\n"), 3);
    // A word wider than the room is broken between its letters instead of running out.
    EXPECT_EQ(Lines("averylongwordthatfitsnoline"), 3);
    text.SetWrap(false);
    EXPECT_EQ(Lines("four words stand here"), 1);
    text.SetWrap(true);

    // Chinese may break anywhere but before a closing mark.
    text.Rect().SetWidth(Width("国国国国"));
    // A line exactly as wide as the room still fits, so rounding must not push its last letter
    // down.
    EXPECT_EQ(Lines("国国国国"), 1);
    EXPECT_EQ(Lines("国国国国国国国国"), 2);
    // Nine characters at four to a line. The mark may neither hang over the end of the first line
    // nor begin the second, so it takes the letter before it along.
    EXPECT_EQ(Lines("国国国国。国国国国"), 3);
}

TEST_F(TextShownTest, StandsWhereItIsAligned) {
    text.SetString("Hg");
    // The middle of the box around all corners. The mesh is fetched anew on each call, so it shows
    // the alignment set just before.
    const auto middle = [&] {
        Vec2 low(1e9f), high(-1e9f);
        for (const Vertex& vertex : text.Mesh().vertices) {
            low = glm::min(low, Vec2(vertex.position));
            high = glm::max(high, Vec2(vertex.position));
        }
        return (low + high) / 2.0f;
    };
    text.SetAlignment(Alignment::UpperLeft);
    const Vec2 upperLeft = middle();
    text.SetAlignment(Alignment::MiddleCenter);
    const Vec2 center = middle();
    text.SetAlignment(Alignment::LowerRight);
    const Vec2 lowerRight = middle();
    // Positions count from the middle of the rectangle, so a centred text has its own middle near
    // zero.
    EXPECT_LT(glm::length(center), 5);
    // Lines begin on whole pixels.
    EXPECT_NEAR(lowerRight.x - center.x, center.x - upperLeft.x, 1);
    // From left to right the text travels through the room it leaves free: 200 less its width.
    // Below, the same holds for the height, with y pointing up.
    EXPECT_NEAR(lowerRight.x - upperLeft.x, 200 - text.PreferredWidth(), 1);
    EXPECT_NEAR(upperLeft.y - lowerRight.y, 100 - text.PreferredHeight(), 1);
}

TEST_F(TextShownTest, LettersAreDrawnForThePixelsThatShowThem) {
    text.SetString("W");
    canvas.referenceSize = {800, 600};
    // The share of the texture between two opposite corners, times the texture's width, gives the
    // pixels the letter was drawn with. The update comes first, as it brings the new scale to the
    // text.
    const auto letterWidth = [&] {
        Canvas::UpdateAll();
        const std::vector<Vertex>& corners = text.Mesh().vertices;
        return (corners.at(2).uv0.x - corners.at(0).uv0.x) * static_cast<float>(Font::Letters()->width);
    };
    const float before = letterWidth();
    TheScreen().size = {1600, 1200};
    // An empty pixel stands on both sides.
    EXPECT_NEAR(letterWidth() - 2, 2 * (before - 2), 2);

    // In a canvas inside that one too.
    text.Object().SetParent(&Add<Canvas>("inner", {200, 100}).Object());
    Canvas::UpdateAll();
    // The inner canvas has been updated at the large size already, so the change back must reach
    // the text through both canvases.
    TheScreen().size = {800, 600};
    EXPECT_NEAR(letterWidth(), before, 0.01f);
}

// How many letters of a text have other corners in the texture than their pictures.
int32_t Misplaced(Text& text) {
    const std::vector<Vertex>& corners = text.Mesh().vertices;
    int32_t misplaced = 0;
    size_t corner = 0;
    for (std::string_view rest = text.String(); !rest.empty(); corner += 4) {
        // TakeCharacter shortens the rest by one character, and each must have its four corners,
        // or at() throws. The comparison is exact: after the texture was replaced, old corners
        // differ from those that Draw returns now.
        misplaced += corners.at(corner).uv0 != Vec2(Font::Draw(TakeCharacter(rest), false, text.FontSize()).uv);
    }
    return misplaced;
}

TEST_F(TextShownTest, AllLettersShownAreInTheTexture) {
    text.SetString("Earlier");
    Text& hidden = Add<Text>("hidden", {200, 100});
    hidden.SetString("Meanwhile");
    Canvas::UpdateAll();
    // Its mesh is built by now and refers to the first texture. While hidden it misses the
    // replacement, so it has to catch up when it is shown again.
    hidden.Object().SetActive(false);

    // More than the first texture holds, and than the larger one that takes its place.
    std::string many;
    for (int32_t i = 0; i < 2000; ++i) {
        const int32_t letter = 0x4E00 + i;
        // Writes the number as three bytes of UTF-8, with 4, 6 and 6 bits. The first, 0x4E00,
        // becomes E4 B8 80.
        many += {char(0xE0 | letter >> 12), char(0x80 | (letter >> 6 & 0x3F)), char(0x80 | (letter & 0x3F))};
    }
    Text& other = Add<Text>("other", {700, 500});
    other.SetString(many);
    Canvas::UpdateAll();
    hidden.Object().SetActive(true);
    Canvas::UpdateAll();

    ASSERT_EQ(canvas.Drawing().items.size(), 3u);
    // One item for each text, and none may still draw from a texture that was replaced.
    for (const DrawItem& item : canvas.Drawing().items) EXPECT_EQ(item.texture, Font::Letters());
    for (Text* each : {&text, &hidden, &other}) EXPECT_EQ(Misplaced(*each), 0) << each->Object().Name();
}

TEST_F(TextShownTest, BrokenTextAndStrangeSizesDoNoHarm) {
    // Bytes that begin no letter, letters cut off after their first or second byte, a lone
    // continuation byte, and control characters.
    for (const char* broken : {"\xFF\xFE", "a\xC3", "\xE4\xBD", "\xF0\x9F", "\x80", "\x01\t\r\n"}) {
        text.SetString(broken);
        // Each value serves as font size and as both sides of the rectangle. NAN fails every
        // comparison, so a plain check against a lower bound may let it through.
        for (const float size : {0.0f, -3.0f, 1e9f, NAN}) {
            text.SetFontSize(size);
            text.Rect().SetSize({size, size});
            // The longest of the strings has four bytes, and no byte may yield more than one
            // letter.
            EXPECT_LE(Letters(), 4u);
            EXPECT_TRUE(std::isfinite(text.PreferredWidth() + text.PreferredHeight()));
        }
    }
}

} // namespace
