#pragma once

// The map for everything that somebody walks: it keeps the order of insertion, finds, adds and removes in constant
// time, and a walk survives whatever its callbacks change. An entry that is removed while a walk stands on it stays
// readable until the walk moves on; entries added meanwhile are still reached.

#include "engine/base/Errors.h"

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

template<class K> struct KeyHash : std::hash<K> {};
// Texts are looked up by any kind of string without making a std::string first.
template<> struct KeyHash<std::string> : std::hash<std::string_view> {};

template<class K, class V> class OrderedMap {
    struct Node;

public:
    struct Entry {
        const K key;
        V value;
    };

    template<bool isConst> class Iterator {
    public:
        using Value = std::conditional_t<isConst, const Entry, Entry>;

        Iterator(const OrderedMap* map, Node* node) : map(map), node(node) { Hold(); }
        Iterator(const Iterator& other) : map(other.map), node(other.node) { Hold(); }
        Iterator& operator=(const Iterator&) = delete;
        ~Iterator() { Leave(node); }

        Value& operator*() const { return node->entry; }
        Value* operator->() const { return &node->entry; }
        Iterator& operator++() {
            Node* left = node;
            do {
                node = node->next;
            } while (node && node->removed);
            Hold();
            Leave(left);
            return *this;
        }
        bool operator==(const Iterator& other) const { return node == other.node; }

    private:
        void Hold() {
            if (node) ++node->walkers;
        }
        void Leave(Node* from) {
            if (from && --from->walkers == 0 && from->removed) const_cast<OrderedMap*>(map)->Free(from);
        }
        const OrderedMap* map;
        Node* node;
    };

    OrderedMap() = default;
    OrderedMap(std::initializer_list<std::pair<K, V>> entries) {
        for (const auto& [key, value] : entries) Add(key, value);
    }
    OrderedMap(const OrderedMap& other) {
        for (const auto& [key, value] : other) Add(key, value);
    }
    OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
    // A walk that stands on an old entry goes on with the new ones.
    OrderedMap& operator=(OrderedMap other) noexcept {
        Swap(other);
        other.Clear();
        if (!other.first) return *this;
        other.last->next = first;
        (first ? first->previous : last) = other.last;
        first = std::exchange(other.first, nullptr);
        return *this;
    }
    ~OrderedMap() {
        for (Node* node = first; node;) delete std::exchange(node, node->next);
    }

    size_t Count() const { return count; }
    bool Empty() const { return count == 0; }

    template<class Key> V* Find(const Key& key) {
        Node* node = FindNode(key);
        return node ? &node->entry.value : nullptr;
    }
    template<class Key> const V* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    template<class Key> bool Contains(const Key& key) const { return Find(key) != nullptr; }

    // For keys that must be there.
    template<class Key> V& At(const Key& key) {
        V* value = Find(key);
        if (!value) throw GameError("a key is not in its map");
        return *value;
    }
    template<class Key> const V& At(const Key& key) const { return const_cast<OrderedMap*>(this)->At(key); }

    // The value, made with its default when the key is new.
    V& operator[](const K& key) {
        V* value = Find(key);
        return value ? *value : Append(key, V())->entry.value;
    }

    // False, and nothing changed, when the key is already there.
    template<class... Args> bool Add(const K& key, Args&&... args) {
        if (FindNode(key)) return false;
        Append(key, V(std::forward<Args>(args)...));
        return true;
    }

    template<class Key> bool Remove(const Key& key) {
        if (buckets.empty()) return false;
        for (Node** link = &buckets[Bucket(Hash(key))]; *link; link = &(*link)->nextInBucket) {
            Node* node = *link;
            if (!(node->entry.key == key)) continue;
            *link = node->nextInBucket;
            Forget(node);
            return true;
        }
        return false;
    }

    void Clear() {
        std::fill(buckets.begin(), buckets.end(), nullptr);
        count = 0;
        for (Node* node = first; node; node = node->next) node->removed = true;
        // What a value does at its end may change the map again, so begin at the front each time.
        while (Node* node = FirstUnused()) Free(node);
    }

    void Reserve(size_t wanted) {
        if (wanted > buckets.size()) Rehash(wanted);
    }

    // The nth entry in order, for the few who need one. Walks there.
    Entry& Nth(size_t index) {
        if (index >= count) ThrowBadIndex(index, count);
        auto it = begin();
        while (index-- > 0) ++it;
        return *it;
    }

    Iterator<false> begin() { return {this, FirstKept()}; }
    Iterator<false> end() { return {this, nullptr}; }
    Iterator<true> begin() const { return {this, FirstKept()}; }
    Iterator<true> end() const { return {this, nullptr}; }

private:
    struct Node {
        Entry entry;
        Node* previous = nullptr;
        Node* next = nullptr;
        Node* nextInBucket = nullptr;
        uint32_t walkers = 0;
        bool removed = false;
    };

    template<class Key> static size_t Hash(const Key& key) { return KeyHash<K>()(key); }
    // The buckets are a power of two and plain hashes of integers are the integers, so spread them first.
    size_t Bucket(size_t hash) const { return (hash * 0x9E3779B97F4A7C15ull >> 32) & (buckets.size() - 1); }

    template<class Key> Node* FindNode(const Key& key) {
        if (buckets.empty()) return nullptr;
        Node* node = buckets[Bucket(Hash(key))];
        while (node && !(node->entry.key == key)) node = node->nextInBucket;
        return node;
    }

    Node* FirstKept() const {
        Node* node = first;
        while (node && node->removed) node = node->next;
        return node;
    }

    // Removed, and no walk stands on it.
    Node* FirstUnused() const {
        Node* node = first;
        while (node && (!node->removed || node->walkers > 0)) node = node->next;
        return node;
    }

    Node* Append(const K& key, V value) {
        if (count >= buckets.size()) Rehash(count + 1);
        Node* node = new Node{Entry{key, std::move(value)}};
        node->previous = last;
        (last ? last->next : first) = node;
        last = node;
        Node*& bucket = buckets[Bucket(Hash(key))];
        node->nextInBucket = bucket;
        bucket = node;
        ++count;
        return node;
    }

    void Rehash(size_t wanted) {
        size_t size = 8;
        while (size < wanted) size *= 2;
        buckets.assign(size, nullptr);
        for (Node* node = first; node; node = node->next) {
            if (node->removed) continue;
            Node*& bucket = buckets[Bucket(Hash(node->entry.key))];
            node->nextInBucket = bucket;
            bucket = node;
        }
    }

    // Out of the map; out of memory as soon as no walk stands on it.
    void Forget(Node* node) {
        --count;
        node->removed = true;
        if (node->walkers == 0) Free(node);
    }
    void Free(Node* node) {
        (node->previous ? node->previous->next : first) = node->next;
        (node->next ? node->next->previous : last) = node->previous;
        delete node;
    }

    void Swap(OrderedMap& other) noexcept {
        std::swap(buckets, other.buckets);
        std::swap(first, other.first);
        std::swap(last, other.last);
        std::swap(count, other.count);
    }

    std::vector<Node*> buckets;
    Node* first = nullptr;
    Node* last = nullptr;
    size_t count = 0;
};

} // namespace engine
