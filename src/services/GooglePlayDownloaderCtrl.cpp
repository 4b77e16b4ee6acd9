// The very first thing that runs: sees to it that the game's content is on the phone, and goes on to the start scene.

#include "core/Engine.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/GameObject.h"
#include "engine/scene/Scenes.h"
#include "services/outside/ExpansionService.h"

namespace varno {

class GooglePlayDownloaderCtrl final : public Component {
public:
    void OnCreated() override {
        CheckExpansionFile(ExpansionService::Get());
        Scenes::Load("StartScene");
    }

private:
    static void CheckExpansionFile(ExpansionService& service) {
        if (!service.HasDownloader()) {
            Log::Error("The downloader of expansion files works only on a phone");
            Loop::Quit();
        } else if (!service.HasStorage()) {
            Log::Info("External storage is not available!");
        } else if (!service.HasMainFile()) {
            service.FetchMainFile();
            if (!service.HasMainFile()) Log::Info("Can't Fetch Obb!");
        }
    }
};
DESCRIBE(GooglePlayDownloaderCtrl, Component) {}

} // namespace varno
