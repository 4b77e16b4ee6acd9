/*
 * Writes each call of the recorder's functions as a line of text into one shared list, in the
 * order of the calls, so that a test can compare them. Only closing notes the handle.
 */
#include "StandIns.h"

std::vector<std::string>& RecorderCalls() {
    static std::vector<std::string> calls;
    return calls;
}

namespace {

void Note(const std::string& call) { RecorderCalls().push_back(call); }
// Small integers are widened to int here, so a byte of 65 is noted as "byte 65" and not as a
// letter.
void Note(const std::string& type, auto number) { Note(type + " " + std::to_string(number)); }

} // namespace

extern "C" {

void rec_initialize() { Note("initialize"); }
void rec_close_recorder(int32_t handle) { Note("close", handle); }
void rec_push_data(int32_t, const char* text) { Note(std::string("data ") + text); }
void rec_begin_push_data(int32_t) { Note("begin"); }
void rec_end_push_data(int32_t) { Note("end"); }
void rec_push_byte(int32_t, uint8_t value) { Note("byte", value); }
void rec_push_sbyte(int32_t, int8_t value) { Note("sbyte", value); }
void rec_push_short(int32_t, int16_t value) { Note("short", value); }
void rec_push_ushort(int32_t, uint16_t value) { Note("ushort", value); }
void rec_push_int(int32_t, int32_t value) { Note("int", value); }
void rec_push_uint(int32_t, uint32_t value) { Note("uint", value); }
void rec_push_long(int32_t, int64_t value) { Note("long", value); }
void rec_push_ulong(int32_t, uint64_t value) { Note("ulong", value); }
void rec_push_string(int32_t, const char* text) { Note(std::string("string ") + text); }

int32_t rec_create_recorder(const char* path) {
    Note(std::string("create ") + path);
    // A path with this ending plays a file that can't be created. The call is noted in either
    // case, and all other paths share the handle 3.
    return std::string(path).ends_with("forbidden") ? -1 : 3;
}
}
