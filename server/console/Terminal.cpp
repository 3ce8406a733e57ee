#include "server/console/Terminal.h"

#include <QTimer>

#include <array>
#include <csignal>
#include <iostream>
#include <unistd.h>

#include "base/Log.h"
#include "server/console/Console.h"

Terminal::Terminal(Console &console) : console(console), input(STDIN_FILENO, QSocketNotifier::Read)
{
    std::signal(SIGTTIN, SIG_IGN); // reading in the background must not stop the process
    QObject::connect(&input, &QSocketNotifier::activated, &input, [this] { Read(); });
    if (isatty(STDIN_FILENO))
        std::cout << "This is the practice server's console: type help." << std::endl;
}

void Terminal::Read()
{
    std::array<char, 1024> bytes;
    const auto count = read(STDIN_FILENO, bytes.data(), bytes.size());
    if (count <= 0) {
        // The input has ended, or the server is a background job and may read the terminal again later.
        input.setEnabled(false);
        if (isatty(STDIN_FILENO))
            QTimer::singleShot(1000, &input, [this] { input.setEnabled(true); });
        return;
    }
    for (const char byte : std::string_view(bytes.data(), size_t(count)))
        if (byte == '\n')
            Log::Guard([this] { std::cout << console.Run(std::exchange(unfinishedLine, {})) << std::endl; });
        else
            unfinishedLine += byte;
}
