#include <gtest/gtest.h>

#include "tests/Picture.h"

TEST(ComponentSheet, DrawsEveryControl)
{
    const auto sheet = TakePicture("components", QUrl::fromLocalFile(TESTS "/ui/ComponentSheet.qml"));
    EXPECT_EQ(sheet.size(), QSize(1280, 720));
}
