#pragma once

#include <QSocketNotifier>

#include <string>

class Console;

/// Hands the lines of the standard input to the console and prints its answers. The server goes on when the
/// input ends.
class Terminal
{
public:
    explicit Terminal(Console &console);

private:
    void Read();

    Console &console;
    QSocketNotifier input;
    std::string unfinishedLine;
};
