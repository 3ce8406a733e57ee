/*
 * Checks that web links are opened through `xdg-open` and that failures are published by
 * `WebLink::OnNotOpened`. The fixture makes its temporary folder the entire PATH, so the fake
 * program is the one that gets found, and collects the reported addresses. Results arrive later,
 * so the test steps until they are there.
 */
#include "engine/DesktopBrowser.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

#include "engine/WebLink.h"
#include "tests/StepUntil.h"

namespace
{
constexpr auto KnownPage = "https://coast.example/map", UnknownPage = "https://coast.example/lost";

/// Replaces `xdg-open` by a script that can open only the URL `KnownPage`. The script creates a file when it
/// has opened that URL.
class DesktopBrowserTest : public testing::Test
{
protected:
    DesktopBrowserTest()
    {
        QFile file(program);
        file.open(QIODevice::WriteOnly);
        // The script uses shell built-ins alone, because the PATH contains no other programs. For
        // any other URL the comparison fails, which makes the exit status non-zero.
        file.write(QByteArray("#!/bin/sh\n[ \"$1\" = ") + KnownPage + " ] && : >\"$0.opened\"\n");
        file.setPermissions(QFile::ReadOwner | QFile::ExeOwner);
        qputenv("PATH", folder.path().toUtf8());
    }
    ~DesktopBrowserTest() override { qputenv("PATH", path); }

    // Members are initialized in this order before the constructor's body runs, so the old PATH is
    // saved before it is replaced, and `folder` exists when `program` is derived from it.
    const QByteArray path = qgetenv("PATH");
    const QTemporaryDir folder;
    const QString program = folder.filePath("xdg-open");
    const DesktopBrowser browser;
    std::vector<std::string> reportedPages;
    Subscription failures =
        WebLink::OnNotOpened.Subscribe([this](const auto &address) { reportedPages.push_back(address); });
};
} // namespace

TEST_F(DesktopBrowserTest, ReportsPagesThatNoBrowserOpened)
{
    WebLink::Open(KnownPage);
    WebLink::Open(UnknownPage);
    EXPECT_TRUE(StepUntil([&] { return !reportedPages.empty() && QFile::exists(program + ".opened"); }));
    QFile::remove(program); // simulates a desktop without `xdg-open`
    WebLink::Open(KnownPage);
    EXPECT_TRUE(StepUntil([&] { return reportedPages.size() > 1; }));
    EXPECT_EQ(reportedPages, (std::vector<std::string>{UnknownPage, KnownPage}));
}
