/*
 * Tests that a Guid survives the way through text and through its 16 bytes for sending, that new
 * ones are random, and that only the form with hyphens is read.
 */
#include "base/Guid.h"

#include <gtest/gtest.h>

TEST(Guid, SendsTheFirstThreeGroupsInLittleEndian)
{
    const auto guid = Guid::FromText("00112233-4455-6677-8899-AABBCCDDEEFF");
    ASSERT_TRUE(guid);
    EXPECT_EQ(guid->ToText(), "00112233-4455-6677-8899-aabbccddeeff");
    // The group 00112233 is sent as 33 22 11 00, while the last eight bytes keep their order.
    const Guid::Bytes wire{0x33, 0x22, 0x11, 0x00, 0x55, 0x44, 0x77, 0x66,
                           0x88, 0x99, 0xaa, 0xbb, 0xcc, 0xdd, 0xee, 0xff};
    EXPECT_EQ(guid->ToWire(), wire);
    EXPECT_EQ(Guid::FromWire(wire), guid);
}

TEST(Guid, CreatesUniqueRandomIds)
{
    const auto guid = Guid::New();
    EXPECT_NE(guid, Guid::New());
    // The third group starts at index 14 with the version, and 4 stands for random ids.
    EXPECT_EQ(guid.ToText()[14], '4');
    EXPECT_EQ(Guid::FromText(guid.ToText()), guid);
}

TEST(Guid, RejectsInvalidTexts)
{
    // Includes a leading "-", which a number parser might accept as a sign.
    for (const auto *text : {"", "00112233445566778899aabbccddeeff", "00112233-4455-6677-8899-aabbccddeef",
                             "0011223g-4455-6677-8899-aabbccddeeff", "00112233-4455-6677-8899-aabbccddeeff0",
                             "00112233+4455-6677-8899-aabbccddeeff", "-0112233-4455-6677-8899-aabbccddeeff"})
        EXPECT_FALSE(Guid::FromText(text)) << text;
}
