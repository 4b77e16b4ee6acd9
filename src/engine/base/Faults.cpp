/*
 * Sorts reported faults into expected and unexpected ones, in one record that all threads share
 * under its mutex. Write logs first and then lets Note do the sorting; Take and TakeAtEnd empty
 * what has gathered.
 */
#include "engine/base/Faults.h"

#include "engine/base/Log.h"

#include <mutex>
#include <utility>

namespace engine {

namespace {

struct FaultRecord {
    struct Expectation {
        std::string text;
        bool came = false;
    };
    std::mutex mutex;
    std::vector<Expectation> expectations;
    std::vector<std::string> unexpected;
};

FaultRecord& TheFaults() {
    static auto* record = new FaultRecord;
    return *record;
}

} // namespace

void Faults::Write(std::string text) {
    // Must stay outside the lock: logging can itself lead to Note, which takes the same mutex.
    Log::Write(Log::Level::Error, text);
    Note(std::move(text));
}

void Faults::Note(std::string text) {
    FaultRecord& record = TheFaults();
    const std::lock_guard lock(record.mutex);
    bool expected = false;
    for (FaultRecord::Expectation& expectation : record.expectations) {
        // No break here, so one fault fulfils each expectation whose text it contains.
        if (text.find(expectation.text) != text.npos) expected = expectation.came = true;
    }
    if (!expected && record.unexpected.size() < mostKept) record.unexpected.push_back(std::move(text));
}

void Faults::Expect(std::string text) {
    const std::lock_guard lock(TheFaults().mutex);
    TheFaults().expectations.push_back({std::move(text)});
}

std::vector<std::string> Faults::Take() {
    const std::lock_guard lock(TheFaults().mutex);
    return std::exchange(TheFaults().unexpected, {});
}

std::vector<std::string> Faults::TakeAtEnd() {
    // Take locks the mutex itself, so it has to finish before the lock below.
    std::vector<std::string> faults = Take();
    const std::lock_guard lock(TheFaults().mutex);
    for (const FaultRecord::Expectation& expectation : std::exchange(TheFaults().expectations, {})) {
        if (!expectation.came) faults.push_back("expected, but never came: " + expectation.text);
    }
    return faults;
}

} // namespace engine
