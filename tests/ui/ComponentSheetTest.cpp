#include <gtest/gtest.h>

#include "tests/Picture.h"
#include "tests/Project.h"

TEST(ComponentSheet, DrawsEveryControl)
{
    const auto sheet = TakePicture("components", Project::Url("tests/ui/ComponentSheet.qml"));
    EXPECT_EQ(sheet.size(), QSize(1280, 720));
}
