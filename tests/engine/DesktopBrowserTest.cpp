#include "engine/DesktopBrowser.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

#include "engine/WebLink.h"
#include "tests/StepUntil.h"

namespace
{
constexpr auto Map = "https://coast.example/map", Lost = "https://coast.example/lost";

/// Replaces `xdg-open` by a script that can open only the URL `Map`. The script creates a file when it has
/// opened that URL.
class DesktopBrowserTest : public testing::Test
{
protected:
    DesktopBrowserTest()
    {
        QFile file(program);
        file.open(QIODevice::WriteOnly);
        file.write(QByteArray("#!/bin/sh\n[ \"$1\" = ") + Map + " ] && : >\"$0.opened\"\n");
        file.setPermissions(QFile::ReadOwner | QFile::ExeOwner);
        qputenv("PATH", folder.path().toUtf8());
    }
    ~DesktopBrowserTest() override { qputenv("PATH", path); }

    const QByteArray path = qgetenv("PATH");
    const QTemporaryDir folder;
    const QString program = folder.filePath("xdg-open");
    const DesktopBrowser browser;
    std::vector<std::string> reported;
    Subscription failures =
        WebLink::OnNotOpened.Subscribe([this](const auto &address) { reported.push_back(address); });
};
} // namespace

TEST_F(DesktopBrowserTest, ReportsPagesThatNoBrowserOpened)
{
    WebLink::Open(Map);
    WebLink::Open(Lost);
    EXPECT_TRUE(StepUntil([&] { return !reported.empty() && QFile::exists(program + ".opened"); }));
    QFile::remove(program); // simulates a desktop without `xdg-open`
    WebLink::Open(Map);
    EXPECT_TRUE(StepUntil([&] { return reported.size() > 1; }));
    EXPECT_EQ(reported, (std::vector<std::string>{Lost, Map}));
}
