/*
 * Records texts and single values through a native recorder, known by its handle. Log pushes a
 * whole text at once; the LogSeq_ methods and Push add values one by one between LogSeq_Begin and
 * LogSeq_End. Texts pass through Terminated and its one buffer, so two threads must not use the
 * same logger at once.
 */
#include "net/spare/NativeLogger.h"

#include "core/text/FormatText.h"
#include "core/text/NumberText.h"
#include "engine/object/Objects.h"
#include "net/spare/NativeLoggerWrapper.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

namespace varno {

namespace {

void MakeFolderOf(std::string filePath) {
    // Only a slash parts folders on Linux, so without this parent_path would find none in
    // "logs\a".
    std::ranges::replace(filePath, '\\', '/');
    // If it cannot be made, the recorder will say so.
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(filePath).parent_path(), ignored);
}

} // namespace

std::unique_ptr<NativeLogger> NativeLogger::Create(const std::string& filePath) {
    auto logger = std::make_unique<NativeLogger>(filePath);
    // When no recorder was opened, the logger is destroyed here and the caller gets null.
    return logger->isValid() ? std::move(logger) : nullptr;
}

NativeLogger::NativeLogger(const std::string& filePath) {
    static bool s_initialized = false;
    if (!s_initialized) NativeLoggerWrapper::rec_initialize();
    // Set only after the call has returned, so if that throws, the next logger tries again.
    s_initialized = true;
    if (filePath.empty()) return;
    MakeFolderOf(filePath);
    _loggerHandle = NativeLoggerWrapper::rec_create_recorder(filePath.c_str());
}

NativeLogger::~NativeLogger() {
    // An exception that left a destructor would end the program, hence the guard around Close.
    engine::Objects::Guard(nullptr, "closing a recorder", [this] { Close(); });
}

void NativeLogger::Close() {
    // The handle is replaced by -1 before the native call, so the same one is never closed twice,
    // even when Close is called before the destructor.
    if (isValid()) NativeLoggerWrapper::rec_close_recorder(std::exchange(_loggerHandle, -1));
}

const char* NativeLogger::Terminated(std::string_view text) {
    if (text.size() > longestText)
        throw engine::GameError(fmt::format("a text of {} bytes is too long to be recorded", text.size()));
    // A string_view need not end in a zero, but the recorder takes a C string. The pointer holds
    // until the next text of this logger. A text of exactly longestText bytes still passes.
    return _swapBuffer.assign(text).c_str();
}

void NativeLogger::Log(std::string_view str) {
    if (isValid() && !str.empty()) NativeLoggerWrapper::rec_push_data(_loggerHandle, Terminated(str));
}

// Unlike Log, the LogSeq_ methods do not ask isValid, so the logger must be open.
void NativeLogger::LogSeq_Begin() { NativeLoggerWrapper::rec_begin_push_data(_loggerHandle); }
void NativeLogger::LogSeq_End() { NativeLoggerWrapper::rec_end_push_data(_loggerHandle); }
void NativeLogger::LogSeq_PushByte(uint8_t value) { NativeLoggerWrapper::rec_push_byte(_loggerHandle, value); }
void NativeLogger::LogSeq_PushSbyte(int8_t value) { NativeLoggerWrapper::rec_push_sbyte(_loggerHandle, value); }
void NativeLogger::LogSeq_PushShort(int16_t value) { NativeLoggerWrapper::rec_push_short(_loggerHandle, value); }
void NativeLogger::LogSeq_PushUShort(uint16_t value) { NativeLoggerWrapper::rec_push_ushort(_loggerHandle, value); }
void NativeLogger::LogSeq_PushInt(int32_t value) { NativeLoggerWrapper::rec_push_int(_loggerHandle, value); }
void NativeLogger::LogSeq_PushUInt(uint32_t value) { NativeLoggerWrapper::rec_push_uint(_loggerHandle, value); }
void NativeLogger::LogSeq_PushLong(int64_t value) { NativeLoggerWrapper::rec_push_long(_loggerHandle, value); }
void NativeLogger::LogSeq_PushULong(uint64_t value) { NativeLoggerWrapper::rec_push_ulong(_loggerHandle, value); }

void NativeLogger::LogSeq_PushString(std::string_view text) {
    // An empty text adds nothing, so the sequence is then one value shorter.
    if (!text.empty()) NativeLoggerWrapper::rec_push_string(_loggerHandle, Terminated(text));
}

// Floating-point numbers are recorded as text, not in binary as the integers are.
void NativeLogger::Push(float value) { LogSeq_PushString(NumberText(value)); }
void NativeLogger::Push(double value) { LogSeq_PushString(fmt::to_string(value)); }

void NativeLogger::Push(const engine::Vec3& vector) {
    // The three coordinates go in as one text, and so count as one value.
    LogSeq_PushString(FormatText("({0},{1},{2})", vector.x, vector.y, vector.z));
}

void NativeLogger::Push(const engine::Quat& rotation) {
    LogSeq_PushString(FormatText("({0},{1},{2},{3})", rotation.x, rotation.y, rotation.z, rotation.w));
}

} // namespace varno
