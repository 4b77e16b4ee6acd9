/*
 * Runs the samples from the scene FallingCrates, with CreateManagers as the preparation.
 */
#include "app/Program.h"
#include "samples/src/Managers.h"

int main(int count, char** arguments) {
    const varno::Program samples{.name = "samples", .firstScene = "FallingCrates", .prepare = varno::CreateManagers};
    return samples.Run(count, arguments);
}
