#pragma once

// The entry points of "librecorder". Texts are UTF-8, and need last only for the call.

#include "net/spare/NativeLibrary.h"

#include <cstdint>

namespace varno::NativeLoggerWrapper {

inline NativeLibrary& Library() {
    static NativeLibrary library("recorder");
    return library;
}

// Once, before the first recorder.
inline void rec_initialize() { Library().Call(__func__); }
// The handle; below 0 when it fails.
inline int32_t rec_create_recorder(const char* path) { return Library().Call<int32_t>(__func__, path); }
inline void rec_close_recorder(int32_t handle) { Library().Call(__func__, handle); }
inline void rec_close_all_recorder() { Library().Call(__func__); }
// A record that is one text.
inline void rec_push_data(int32_t handle, const char* text) { Library().Call(__func__, handle, text); }

// A record of values that keep their types.
inline void rec_begin_push_data(int32_t handle) { Library().Call(__func__, handle); }
inline void rec_end_push_data(int32_t handle) { Library().Call(__func__, handle); }
inline void rec_push_byte(int32_t handle, uint8_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_sbyte(int32_t handle, int8_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_short(int32_t handle, int16_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_ushort(int32_t handle, uint16_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_int(int32_t handle, int32_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_uint(int32_t handle, uint32_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_long(int32_t handle, int64_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_ulong(int32_t handle, uint64_t value) { Library().Call(__func__, handle, value); }
inline void rec_push_string(int32_t handle, const char* text) { Library().Call(__func__, handle, text); }

} // namespace varno::NativeLoggerWrapper
