/*
 * Copies a message into a pooled buffer, and gives back what the wrapper holds when it is released
 * itself.
 */
#include "net/link/DataWrapper.h"

#include "core/pool/SharedBuffer.h"

#include <algorithm>

namespace varno {

DataWrapper* DataWrapper::New(std::span<const uint8_t> data) {
    DataWrapper* wrapper = SmartReferencePool::Fetch<DataWrapper>();
    wrapper->sharedBuffer = JovUtility::FetchSharedBuffer(data.size());
    // data() shows just this many bytes, whatever the size of the buffer.
    wrapper->length = data.size();
    std::ranges::copy(data, wrapper->sharedBuffer->buffer.begin());
    return wrapper;
}

void DataWrapper::OnRelease() {
    // The member is emptied first, so a wrapper used again holds no packet of its former message.
    PoolHandleExtension::Release(std::exchange(packetObj, nullptr));
    PoolHandleExtension::Release(std::exchange(sharedBuffer, nullptr));
    command = 0;
    userdata = {};
    length = 0;
}

} // namespace varno
