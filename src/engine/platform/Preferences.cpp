#include "engine/platform/Preferences.h"

#include "engine/platform/UserFiles.h"

#include <nlohmann/json.hpp>

#include <future>
#include <map>
#include <utility>
#include <variant>

namespace engine {

namespace {

constexpr std::string_view fileName = "preferences.json";

using Value = std::variant<int32_t, float, std::string>;
using Values = std::map<std::string, Value, std::less<>>;

Values ReadFile() {
    const std::optional<std::string> text = UserFiles::Read(fileName);
    if (!text) return {};
    const auto read = nlohmann::json::parse(*text, nullptr, false);
    if (!read.is_object()) {
        UserFiles::PutAside(fileName);
        return {};
    }
    Values values;
    for (const auto& [key, value] : read.items()) {
        if (value.is_string()) {
            values.emplace(key, value.get<std::string>());
        } else if (value.is_number_float()) {
            values.emplace(key, value.get<float>());
        } else if (value.is_number_integer() && std::in_range<int32_t>(value.get<int64_t>())) {
            values.emplace(key, value.get<int32_t>());
        }
    }
    return values;
}

std::string TextOf(const Values& values) {
    auto written = nlohmann::json::object();
    for (const auto& [key, value] : values) {
        std::visit([&](const auto& plain) { written[key] = plain; }, value);
    }
    return written.dump(1, ' ', false, nlohmann::json::error_handler_t::replace);
}

struct Store {
    // Waits for what is being written.
    void Settle() {
        if (writing.valid() && !writing.get()) changed = true;
    }

    Values values = ReadFile();
    bool changed = false;
    std::future<bool> writing;
};
Store& TheStore() {
    static auto* store = new Store;
    return *store;
}

template<class T> T Get(std::string_view key, T otherwise) {
    const Values& values = TheStore().values;
    const auto found = values.find(key);
    if (found == values.end()) return otherwise;
    const T* value = std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

void Set(std::string_view key, Value value) {
    Store& store = TheStore();
    const auto found = store.values.find(key);
    if (found != store.values.end() && found->second == value) return;
    store.values.insert_or_assign(std::string(key), std::move(value));
    store.changed = true;
}

} // namespace

int32_t Preferences::GetInt(std::string_view key, int32_t otherwise) { return Get(key, otherwise); }

float Preferences::GetFloat(std::string_view key, float otherwise) { return Get(key, otherwise); }

std::string Preferences::GetString(std::string_view key, std::string_view otherwise) {
    return Get(key, std::string(otherwise));
}

void Preferences::SetInt(std::string_view key, int32_t value) { Set(key, value); }

void Preferences::SetFloat(std::string_view key, float value) { Set(key, value); }

void Preferences::SetString(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

bool Preferences::Has(std::string_view key) { return TheStore().values.contains(key); }

void Preferences::Delete(std::string_view key) {
    Store& store = TheStore();
    const auto found = store.values.find(key);
    if (found == store.values.end()) return;
    store.values.erase(found);
    store.changed = true;
}

void Preferences::DeleteAll() {
    Store& store = TheStore();
    store.changed = store.changed || !store.values.empty();
    store.values.clear();
}

void Preferences::Flush() {
    Store& store = TheStore();
    store.Settle();
    if (store.changed && UserFiles::Write(fileName, TextOf(store.values))) store.changed = false;
}

void Preferences::FlushBeside() {
    Store& store = TheStore();
    if (!store.changed) return;
    store.Settle();
    store.changed = false;
    store.writing = UserFiles::WriteBeside(fileName, TextOf(store.values));
}

void Preferences::Reload() {
    TheStore().Settle();
    TheStore() = Store();
}

} // namespace engine
