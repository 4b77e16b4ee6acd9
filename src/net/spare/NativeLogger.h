#pragma once

// Writes records into a file through the native recorder. Without that library, making a logger throws.
//
//     const auto logger = NativeLogger::Create("logs/match.rec");
//     if (logger) logger->LogSeq(frame, state, position);

#include "engine/base/EnumNames.h"
#include "engine/math/Math.h"

#include <memory>
#include <string>

namespace varno {

class NativeLogger {
public:
    // In bytes. A longer one is an error.
    static constexpr size_t longestText = 10240;

    // None when there can be no recorder for that file.
    static std::unique_ptr<NativeLogger> Create(const std::string& filePath);
    // Makes the file's folder.
    explicit NativeLogger(const std::string& filePath);
    NativeLogger(const NativeLogger&) = delete;
    NativeLogger& operator=(const NativeLogger&) = delete;
    ~NativeLogger();

    bool isValid() const { return _loggerHandle >= 0; }
    void Close();

    // An empty text is no record, and no value either.
    void Log(std::string_view str);
    void NewLine() { Log("\n"); }
    // One record. Whole numbers keep their types; all else becomes text.
    template<class... Values> void LogSeq(const Values&... args) {
        if (sizeof...(args) == 0 || !isValid()) return;
        LogSeq_Begin();
        try {
            (Push(args), ...);
        } catch (...) {
            // Left open, it would swallow the next one.
            LogSeq_End();
            throw;
        }
        LogSeq_End();
    }

    // The same, value by value, and only for a logger that is valid.
    void LogSeq_Begin();
    void LogSeq_End();
    void LogSeq_PushByte(uint8_t value);
    void LogSeq_PushSbyte(int8_t value);
    void LogSeq_PushShort(int16_t value);
    void LogSeq_PushUShort(uint16_t value);
    void LogSeq_PushInt(int32_t value);
    void LogSeq_PushUInt(uint32_t value);
    void LogSeq_PushLong(int64_t value);
    void LogSeq_PushULong(uint64_t value);
    void LogSeq_PushString(std::string_view text);

private:
    void Push(uint8_t value) { LogSeq_PushByte(value); }
    void Push(int8_t value) { LogSeq_PushSbyte(value); }
    void Push(int16_t value) { LogSeq_PushShort(value); }
    void Push(uint16_t value) { LogSeq_PushUShort(value); }
    void Push(int32_t value) { LogSeq_PushInt(value); }
    void Push(uint32_t value) { LogSeq_PushUInt(value); }
    void Push(int64_t value) { LogSeq_PushLong(value); }
    void Push(uint64_t value) { LogSeq_PushULong(value); }
    void Push(bool value) { LogSeq_PushByte(value ? 1 : 0); }
    void Push(std::string_view text) { LogSeq_PushString(text); }
    void Push(const char* text) { LogSeq_PushString(text ? text : ""); }
    void Push(float value);
    void Push(double value);
    void Push(const engine::Vec3& vector);
    void Push(const engine::Quat& rotation);
    template<class Enum>
        requires std::is_enum_v<Enum>
    void Push(Enum value) {
        LogSeq_PushString(engine::EnumName(value));
    }

    // With the 0 at its end that the library looks for; good until the next one.
    const char* Terminated(std::string_view text);

    int32_t _loggerHandle = -1;
    std::string _swapBuffer;
};

} // namespace varno
