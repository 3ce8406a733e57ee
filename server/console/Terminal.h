#pragma once

#include <QSocketNotifier>

#include <string>

class Console;

/// Passes each line of the standard input to the console, and prints the result. The server keeps running
/// when the input ends.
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
