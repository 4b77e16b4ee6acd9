#include "lobby/shell/process/SequenceProcess.h"

namespace varno {

void BaseProcessClip::End() {
    if (process && process->curProcess == this) process->ProcessNext();
}

void SequenceProcess::Start() {
    nextIndex = 0;
    ProcessNext();
}

void SequenceProcess::Stop() {
    nextIndex = processList.size();
    curProcess = nullptr;
}

void SequenceProcess::ProcessNext() {
    curProcess = nullptr;
    // A step that ends inside its own start finds the loop below still running, and leaves the rest to it.
    if (std::exchange(isAdvancing, true)) return;
    struct Advancing {
        bool& flag;
        ~Advancing() { flag = false; }
    } const advancing{isAdvancing};

    while (!curProcess && nextIndex < processList.size()) {
        BaseProcessClip& clip = *processList[nextIndex++];
        if (!clip.CanStart()) continue;
        curProcess = &clip;
        clip.OnStartClip();
    }
}

} // namespace varno
