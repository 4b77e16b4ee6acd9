#include "app/Managers.h"
#include "app/Program.h"

int main(int count, char** arguments) {
    const varno::Program game{.name = "varno", .firstScene = "Start", .prepare = varno::CreateManagers};
    return game.Run(count, arguments);
}
