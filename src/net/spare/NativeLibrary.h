#pragma once

// A library that is not linked in, but loaded when the first of its entry points is called.
//
//     static NativeLibrary recorder("recorder");    librecorder.so
//     const auto handle = recorder.Call<int32_t>("rec_create_recorder", path);

#include <map>
#include <string>

namespace varno {

class NativeLibrary {
public:
    explicit NativeLibrary(const std::string& name) : file("lib" + name + ".so") {}

    // The arguments must be of exactly the types that the library takes. Throws when it or the entry is not there.
    template<class Result = void, class... Arguments> Result Call(const char* entry, Arguments... arguments) {
        return reinterpret_cast<Result (*)(Arguments...)>(Find(entry))(arguments...);
    }

private:
    void* Find(const char* entry);

    const std::string file;
    void* handle = nullptr; // never closed: the library may run threads of its own
    std::map<std::string, void*, std::less<>> entries;
};

} // namespace varno
