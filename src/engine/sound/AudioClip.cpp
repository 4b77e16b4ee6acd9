/*
 * Reads WAV files into clips and keeps them in Assets by file name. ReadWav goes from part to
 * part, takes the format from "fmt ", passes over unknown parts and ends at "data".
 */
#include "engine/sound/AudioClip.h"

#include "engine/base/Bytes.h"
#include "engine/base/Faults.h"
#include "engine/platform/Assets.h"
#include "engine/platform/Content.h"

namespace engine {

Shared<AudioClip> AudioClip::ReadWav(std::string_view file, std::string name) {
    ByteReader in({reinterpret_cast<const uint8_t*>(file.data()), file.size()});
    if (in.ReadText(4) != "RIFF") return {};
    in.Skip(4);
    if (in.ReadText(4) != "WAVE") return {};

    auto clip = MakeShared<AudioClip>();
    clip->name = std::move(name);
    while (in.Left() > 0) {
        const std::string_view part = in.ReadText(4);
        const auto size = in.Read<uint32_t>();
        // The part gets a reader of its own, so that reading its fields can't run on into the next
        // part.
        ByteReader content(in.ReadBytes(size));
        // Tested before the samples are resized, so a size beyond the end of the file doesn't ask
        // for that much memory.
        if (in.Failed()) return {};
        if (part == "fmt ") {
            const auto format = content.Read<uint16_t>();
            clip->channels = content.Read<uint16_t>();
            clip->samplesPerSecond = content.Read<int32_t>();
            // Passes over the bytes per second and per moment, which follow from the other fields.
            // Format 1 is plain PCM.
            content.Skip(6);
            if (format != 1 || content.Read<uint16_t>() != 16) return {};
        } else if (part == "data") {
            clip->samples.resize(size / 2);
            for (int16_t& sample : clip->samples) sample = content.Read<int16_t>();
            // What follows is about the song.
            const bool playable = (clip->channels == 1 || clip->channels == 2) && clip->samplesPerSecond > 0 &&
                                  clip->samplesPerSecond <= 384'000 && size % (2 * clip->channels) == 0;
            return playable ? clip : nullptr;
        }
        // Parts are padded to an even length: one of 5 bytes takes up 6.
        in.Skip(size % 2);
    }
    return {};
}

Shared<AudioClip> AudioClip::Find(const std::string& name) {
    const std::string file = "sounds/" + name + ".wav";
    if (const auto known = Assets::Find<AudioClip>(file)) return *known;
    const std::optional<std::string> content = Content::ReadText(file);
    if (!content) return {};
    const Shared<AudioClip> clip = ReadWav(*content, name);
    if (!clip) Faults::Report("{} can't be read", file);
    // A damaged file is kept as an empty clip, so it is reported once and not read again. A
    // missing one is not kept.
    Assets::Keep(file, clip);
    return clip;
}

} // namespace engine
