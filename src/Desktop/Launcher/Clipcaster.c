// What a player clicks on. File managers run a program of this plain kind, but open a script as a text, and take the runtime's own
// starter for a library. It does without the C library's start code, which would tie it to systems as new as this one.
#include <string.h>
#include <unistd.h>

__asm__(".globl _start\n_start: mov %rsp, %rdi\n and $-16, %rsp\n call start");

void start(char **stack)
{
    static const char script[] = "game/start";
    static char path[4096];
    // The system lays the number of arguments before them.
    char **arguments = stack + 1;
    if (readlink("/proc/self/exe", path, sizeof path - sizeof script) > 0)
    {
        strcpy(strrchr(path, '/') + 1, script);
        arguments[0] = path;
        execv(path, arguments);
    }
    _exit(127);
}
