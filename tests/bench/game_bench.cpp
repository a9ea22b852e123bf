/*
 * Each bench hands the name of its window program to serve().
 */
#include "serve.h"

void benchGame()
{
    serve("game_window");
}

void benchMemory()
{
    serve("memory_window");
}
