#include <gtest/gtest.h>

#include "tests/Picture.h"
#include "tests/Project.h"
#include "tests/Texts.h"

TEST(ComponentSheet, DrawsEveryControl)
{
    UseEnglish();
    const QSize size(1280, 1040);
    const auto sheet = TakePicture("components", Project::Url("tests/ui/ComponentSheet.qml"), {}, size);
    EXPECT_EQ(sheet.size(), size);
}
