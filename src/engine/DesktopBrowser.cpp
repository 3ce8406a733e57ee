#include "engine/DesktopBrowser.h"

#include <QDesktopServices>
#include <QProcess>

#include <array>
#include <chrono>
#include <unistd.h>

#include "base/Log.h"
#include "engine/WebLink.h"

namespace
{
constexpr std::array Schemes = {"http", "https"};

/// If `xdg-open` fails after more than this time, the failure is ignored. It may run until the browser is
/// closed, and its exit code then has no meaning.
constexpr std::chrono::seconds MaxOpeningTime(10);

auto Now()
{
    return std::chrono::steady_clock::now();
}
} // namespace

DesktopBrowser::DesktopBrowser()
{
    for (const auto *scheme : Schemes)
        QDesktopServices::setUrlHandler(scheme, this, "open");
}

DesktopBrowser::~DesktopBrowser()
{
    for (const auto *scheme : Schemes)
        QDesktopServices::unsetUrlHandler(scheme);
}

void DesktopBrowser::open(const QUrl &address)
{
    // Starts the browser in its own session, so that it keeps running when the game ends or Ctrl-C is pressed
    // in the terminal. The QProcess object deletes itself after the process has ended.
    auto *opener = new QProcess;
    opener->setChildProcessModifier([] { setsid(); });
    opener->setProcessChannelMode(QProcess::ForwardedChannels);
    opener->setStandardInputFile(QProcess::nullDevice());

    const auto page = address.toString(QUrl::FullyEncoded);
    const auto handleResult = [opener, page, start = Now()](bool opened) {
        opener->deleteLater();
        if (opened || Now() - start > MaxOpeningTime)
            return;
        Log::Warning("The desktop has no browser for " + page.toStdString());
        WebLink::OnNotOpened(page.toStdString());
    };
    connect(opener, &QProcess::finished, [handleResult](int result) { handleResult(result == 0); });
    connect(opener, &QProcess::errorOccurred, [handleResult](QProcess::ProcessError error) {
        if (error == QProcess::FailedToStart) // other errors also emit finished()
            handleResult(false);
    });
    opener->start("xdg-open", {page});
}
