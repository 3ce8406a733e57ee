#include "server/WhenUnlocked.h"

#include <gtest/gtest.h>

#include <QTemporaryFile>

#include <sys/file.h>

#include "tests/StepUntil.h"

TEST(WhenUnlockedTest, WaitsForTheLastOfSeveralLocks)
{
    QTemporaryFile first;
    ASSERT_TRUE(first.open());
    QFile second(first.fileName());
    ASSERT_TRUE(second.open(QFile::ReadOnly));
    ASSERT_EQ(flock(first.handle(), LOCK_SH), 0);
    ASSERT_EQ(flock(second.handle(), LOCK_SH), 0);

    bool called = false;
    WhenUnlocked(first.fileName().toStdString(), [&] { called = true; });
    flock(first.handle(), LOCK_UN);
    for (int frame = 0; frame < 50; ++frame) {
        QCoreApplication::processEvents();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_FALSE(called);

    flock(second.handle(), LOCK_UN);
    EXPECT_TRUE(StepUntil([&] { return called; }));
    EXPECT_NE(flock(second.handle(), LOCK_SH | LOCK_NB), 0) << "the next game has to wait";
}

TEST(WhenUnlockedTest, RejectsAFileThatDoesNotExist)
{
    EXPECT_THROW(WhenUnlocked("/nowhere/games.lock", [] {}), std::system_error);
}
