/*
 * Gathers what a Linux system tells about the machine into one Device. ThisDevice does so at its
 * first call and hands out the same object from then on, so that values written to it stay. Only
 * the network is a function, which looks afresh at every call.
 */
#include "engine/platform/Device.h"

#include "engine/platform/UserFiles.h"

#include <fmt/core.h>

#include <ifaddrs.h>
#include <net/if.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <random>
#include <string_view>
#include <thread>

namespace engine {

namespace {

bool IsId(std::string_view text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == text.npos;
}

// Not among the preferences: deleting those must not cost a guest the account.
void TakeId(Device& device) {
    constexpr std::string_view file = "device";
    if (const auto kept = UserFiles::Read(file)) {
        // An editor may have ended its line.
        device.uniqueId = kept->substr(0, kept->find_last_not_of("\r\n ") + 1);
        // A file of nothing but blanks gives an empty id, since npos + 1 is 0, and fails here like
        // any other damaged one.
        if (IsId(device.uniqueId)) return;
        UserFiles::PutAside(file);
    }
    std::random_device random;
    // Four numbers of 32 bits, each padded to 8 hex digits, make the 32 characters that IsId asks
    // for.
    device.uniqueId = fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
    device.keepsId = UserFiles::Write(file, device.uniqueId);
}

std::string FirstLine(const char* path) {
    std::string line;
    std::getline(std::ifstream(path), line);
    // Some end in the zero of a C string.
    return line.c_str();
}

std::string Model() {
    // The first path exists on systems with a device tree, such as many ARM boards, the second on
    // PCs. A file that can't be read gives an empty line, and the next is tried.
    for (const char* path : {"/proc/device-tree/model", "/sys/class/dmi/id/product_name"}) {
        if (std::string model = FirstLine(path); !model.empty()) return model;
    }
    return "PC";
}

int32_t MemoryInMegabytes() {
    // Widened before the multiplication: 2097152 pages of 4096 bytes are more than 32 bits hold.
    // Shifted by 20, they give 8192.
    const int64_t bytes = int64_t(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGESIZE);
    return static_cast<int32_t>(bytes >> 20);
}

int32_t ClockInMegahertz() {
    const std::string kilohertz = FirstLine("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq");
    if (!kilohertz.empty()) return std::atoi(kilohertz.c_str()) / 1000;
    std::ifstream info("/proc/cpuinfo");
    for (std::string line; std::getline(info, line);) {
        // This is the clock at the moment, not the highest. In "cpu MHz : 2400.000", atoi skips
        // the blank after the colon and stops at the dot.
        if (line.starts_with("cpu MHz")) return std::atoi(line.c_str() + line.find(':') + 1);
    }
    return 0;
}

Device::Network CurrentNetwork() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return Device::Network::None;
    Device::Network found = Device::Network::None;
    for (const ifaddrs* each = all; each; each = each->ifa_next) {
        const std::string_view name = each->ifa_name;
        const bool connected = (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
        // An entry of getifaddrs may have no address, and then counts as not connected.
        if (!connected || !each->ifa_addr) continue;
        const bool carrier = name.starts_with("rmnet") || name.starts_with("wwan") || name.starts_with("ppp");
        // With both at hand, traffic goes through the local one.
        if (!carrier) found = Device::Network::Local;
        // Fills in only for None, so a local connection wins whether it is listed before or after
        // the carrier's.
        if (carrier && found == Device::Network::None) found = Device::Network::Carrier;
    }
    freeifaddrs(all);
    return found;
}

} // namespace

Device& ThisDevice() {
    static Device* device = [] {
        auto* made = new Device{
            .model = Model(),
            .memory = MemoryInMegabytes(),
            .cores = static_cast<int32_t>(std::thread::hardware_concurrency()),
            .clock = ClockInMegahertz(),
            .network = CurrentNetwork,
        };
        TakeId(*made);
        return made;
    }();
    return *device;
}

} // namespace engine
