/*
 * Starts the game at its first scene and returns Run's result.
 */
#include "app/Program.h"

int main(int count, char** arguments) {
    const varno::Program game{.name = "varno", .firstScene = "FirstScene"};
    return game.Run(count, arguments);
}
