#pragma once

// Steps that are run one after another, each of which may hold up the rest until the player has dealt with it.
//
//     process.Register<LevelProcessClip>();
//     process.Start();

#include "core/events/Subscriptions.h"

#include <memory>
#include <vector>

namespace varno {

class SequenceProcess;

// One step. It listens from its constructor on, so what happens during a match is acted on back in the lobby.
class BaseProcessClip : public Trackable {
public:
    virtual ~BaseProcessClip() = default;

    // Asked once in each run, when its turn has come.
    virtual bool CanStart() = 0;
    virtual void OnStartClip() = 0;
    // Lets the next one run, also from inside OnStartClip. Nothing unless it is this one's turn.
    void End();

protected:
    Subscriptions subscriptions;

private:
    friend SequenceProcess;
    SequenceProcess* process = nullptr;
};

class SequenceProcess {
public:
    SequenceProcess() = default;
    SequenceProcess(const SequenceProcess&) = delete;

    template<std::derived_from<BaseProcessClip> T, class... Args> void Register(Args&&... args) {
        processList.push_back(std::make_unique<T>(std::forward<Args>(args)...));
        processList.back()->process = this;
    }

    // From the first step, wherever it stood.
    void Start();
    void Stop();

private:
    friend BaseProcessClip;
    void ProcessNext();

    std::vector<std::unique_ptr<BaseProcessClip>> processList;
    size_t nextIndex = 0;
    // The step that is waited for.
    BaseProcessClip* curProcess = nullptr;
    bool isAdvancing = false;
};

} // namespace varno
