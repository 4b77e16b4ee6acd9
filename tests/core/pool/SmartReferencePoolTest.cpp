/*
 * Lends records from a pool kept per type and checks who gets which, what is counted as used, and
 * what is logged for a wrong return. Fetch resets a record and lends it; Release calls its
 * OnRelease and puts it at the end of the queue. The records count these calls themselves.
 */
#include "core/pool/SharedBuffer.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

struct Record final : AbstractSmartObj {
    void Reset() override { ++resets; }
    void OnRelease() override { ++releases; }
    int resets = 0, releases = 0;
};

void Release(AbstractSmartObj* object) { PoolHandleExtension::Release(object); }

TEST(SmartReferencePool, LendsEachRecordToOneAtATime) {
    SmartReferencePool::CreatePool<Record>(0, 4);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Record>(), 0);
    Record* first = SmartReferencePool::Fetch<Record>(3, 2);
    // The pool has its sizes by now, so 100 and 50 change nothing: it ends with 3 + 2 = 5 records,
    // which the last loop shows by meeting no stranger.
    SmartReferencePool::CreatePool<Record>(100, 50);
    Record* second = SmartReferencePool::Fetch<Record>(100, 50);
    Release(first);
    // The one that rested longest comes first, the one just given back last.
    Record* third = SmartReferencePool::Fetch<Record>();
    EXPECT_NE(third, first);
    EXPECT_EQ(SmartReferencePool::Fetch<Record>(), first);
    // Reset belongs to lending and OnRelease to giving back: first was lent twice and returned
    // once.
    EXPECT_EQ(first->resets, 2);
    EXPECT_EQ(first->releases, 1);

    // All three are in use: two more are built, and those there were stay where they are.
    std::set<Record*> all{first, second, third};
    all.insert(SmartReferencePool::Fetch<Record>());
    all.insert(SmartReferencePool::Fetch<Record>());
    EXPECT_EQ(all.size(), 5u);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Record>(), 5);
    for (Record* record : all) Release(record);
    for (int i = 0; i < 5; ++i) EXPECT_TRUE(all.contains(SmartReferencePool::Fetch<Record>()));
}

TEST(SmartReferencePool, GrowsWhateverItsSizes) {
    // Even a start of 0 and a growth of -1 must yield a new record whenever none is free.
    Record* first = SmartReferencePool::Fetch<Record>(0, -1);
    Record* second = SmartReferencePool::Fetch<Record>();
    ASSERT_TRUE(first && second);
    EXPECT_NE(first, second);
}

TEST(SmartReferencePool, WhatItDidNotLendIsALineInTheLog) {
    Faults::Expect("is not initialized from SmartReferencePool");
    Faults::Expect("is given back twice");
    LogCapture log;
    Record own;
    Release(&own);
    EXPECT_TRUE(log.Contains("PoolHandle: target object is not initialized from SmartReferencePool type:"));
    EXPECT_TRUE(log.Contains("Record"));
    EXPECT_EQ(own.releases, 0);

    Record* lent = SmartReferencePool::Fetch<Record>();
    // A second record stays in use, so that the count at the end would show it if the double
    // return were subtracted twice.
    SmartReferencePool::Fetch<Record>();
    Release(lent);
    log.Clear();
    Release(lent);
    // Null is passed over in silence; the single error comes from the second return.
    Release(nullptr);
    EXPECT_EQ(log.Count(Log::Level::Error), 1u);
    EXPECT_EQ(lent->releases, 1);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Record>(), 1);
}

TEST(SmartReferencePool, ABufferKeepsItsRoom) {
    // The pool holds one buffer, so the next Fetch has to return the same one. Its size stays at
    // 8192 and does not fall back to 4096.
    SharedBuffer* buffer = SmartReferencePool::Fetch<SharedBuffer>(1, 1);
    EXPECT_EQ(buffer->buffer.size(), 4096u);
    buffer->buffer.resize(8192);
    Release(buffer);
    EXPECT_EQ(SmartReferencePool::Fetch<SharedBuffer>()->buffer.size(), 8192u);
}

} // namespace
