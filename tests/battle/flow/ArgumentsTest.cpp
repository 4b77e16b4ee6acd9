/*
 * Reads short texts of assignments with the lexer and checks the arguments that come out. One test
 * pins the type and value each spelling gets, the other what spoils a single assignment and what
 * ends the reading altogether. Both go through one helper, which gives every text a fresh
 * container.
 */
#include "battle/flow/ZevavParsableDataLexer.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

ZevavParamContainer ArgumentsOf(std::string_view text) {
    ZevavParamContainer arguments;
    ZevavParsableDataLexer(text).Export(arguments);
    return arguments;
}

TEST(FlowArguments, HaveTheTypeInWhichTheyAreWritten) {
    // The spelling alone chooses the type: 2 is whole, 2. is a float, and in 1.2.3 the second
    // point drops out. A block comment may close on the star that opened it, and quat's fourth
    // number is the one Quat is given first.
    const std::pair<std::string, ZevavValue> cases[] = {
        {"2", 2},
        {"-2i", -2},
        {"2f", 2.0f},
        {"2.", 2.0f},
        {"-.5", -0.5f},
        {"1.2.3", 1.23f},
        {"TRUE", true},
        {"false", false},
        {"'a; // b'", std::string("a; // b")},
        {"/* c */ /*/ 1 // d\n", 1},
        {"vector(1, 2)", Vec2(1, 2)},
        {"Vector(1, 2.5, 'none', 3)", Vec3(1, 2.5f, 3)},
        {"vector(1,2,3,4)", Vec4(1, 2, 3, 4)},
        {"quat(1, 2, 3, 4)", Quat(4, 1, 2, 3)},
        {"quat(0, 90, 0)", FromEuler(0, 90, 0)},
        {"array(7)", std::vector<float>{7}},
        {"array()", std::vector<float>()},
        {"array 5", 5},
    };
    for (const auto& [text, value] : cases) {
        // The first assignment gives 0, so a case passes only if the later one replaces it.
        const ZevavParamContainer arguments = ArgumentsOf("a_1 = 0; a_1 = " + text + ";");
        std::visit([&]<class T>(const T& wanted) { EXPECT_TRUE(arguments.GetParam<T>("a_1") == wanted) << text; },
                   value);
    }
    EXPECT_THROW(ArgumentsOf("a = 2;").GetParam("a", 1.0f), ZevavArgumentError);
    EXPECT_THROW(ArgumentsOf("a = 2;").GetParam<int32_t>("A"), ZevavArgumentError);
}

TEST(FlowArguments, WhatStandsForNothingIsPassedOverAndNonsenseEndsTheReading) {
    for (const std::string value : {"word", "-", "99999999999", "vector(1)", "quat(1, 2)"}) {
        const ZevavParamContainer arguments = ArgumentsOf("b = " + value + "; c = 1;");
        EXPECT_TRUE(!arguments.HasParam("b") && arguments.HasParam("c")) << value;
    }
    // Here c must be missing as well, while a, read before the bad statement, stays.
    for (const std::string statement : {"b = 1", "b 1;", "= 1;", "b = ;", "b = #;", "b = 'open;", "b = array(1, -);",
                                        "b = array(#", "b = array(1", "/* b", "/"}) {
        const ZevavParamContainer arguments = ArgumentsOf("a = 1; " + statement + " c = 1;");
        EXPECT_TRUE(arguments.HasParam("a") && !arguments.HasParam("b") && !arguments.HasParam("c")) << statement;
    }
}

} // namespace
} // namespace varno
