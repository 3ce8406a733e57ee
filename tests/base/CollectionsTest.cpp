/*
 * Tests the names and descriptions of enums, moving elements within a list, and the containers
 * FixedQueue and OrderedMap. The enums defined here cover the special cases of the name lookup,
 * and the container tests compare the order and the content after each group of changes, including
 * calls that must fail without changing anything.
 */
#include <gtest/gtest.h>

#include <numeric>
#include <stdexcept>
#include <string>

#include "base/ArrayExtensions.h"
#include "base/EnumExtensions.h"
#include "base/FixedQueue.h"
#include "base/OrderedMap.h"

namespace
{
// The jump to 7 makes value and position differ: Strength is at index 2 of the list of members.
enum class Brew { None, Swiftness, Strength = 7 };

// An empty result means that there is no description, and GetDescription then returns the name.
std::string_view DescriptionOf(Brew brew)
{
    return brew == Brew::Swiftness ? "brew_of_swiftness" : "";
}

// Has no DescriptionOf at all, which must work too.
enum class Plain { Only };

template<class Key, class Value>
std::string KeysOf(const OrderedMap<Key, Value> &map)
{
    std::string keys;
    for (const auto &[key, value] : map)
        keys += key;
    return keys;
}
} // namespace

ENUM_MEMBERS(Brew, None, Swiftness, Strength)
ENUM_MEMBERS(Plain, Only)

TEST(Enum, ConvertsMembersToNamesAndBack)
{
    EXPECT_EQ(EnumName(Brew::Swiftness), "Swiftness");
    // A value that belongs to no member is written as its number.
    EXPECT_EQ(EnumName(Brew(-4)), "-4");
    EXPECT_EQ(EnumFromName<Brew>("Strength"), Brew::Strength);
    EXPECT_FALSE(EnumFromName<Brew>("strength"));
    EXPECT_FALSE(EnumFromName<Brew>(""));
    ASSERT_EQ(MembersOf<Brew>().All().size(), 3);
    EXPECT_EQ(MembersOf<Brew>().All()[2].name, "Strength");
}

TEST(EnumExtensions, ReturnsTheDescriptionOrElseTheName)
{
    EXPECT_EQ(EnumExtensions::GetDescription(Brew::Swiftness), "brew_of_swiftness");
    EXPECT_EQ(EnumExtensions::GetDescription(Brew::None), "None");
    EXPECT_EQ(EnumExtensions::GetDescription(Brew(9)), "9");
    EXPECT_EQ(EnumExtensions::GetDescription(Plain::Only), "Only");
}

TEST(ArrayExtensions, MovesOneElement)
{
    std::vector<int> list{0, 1, 2, 3, 4};
    // Takes out the 1 at index 1, so 2 and 3 move forward, and puts it back at index 3.
    ArrayExtensions::Move(list, 1, 3);
    EXPECT_EQ(list, (std::vector{0, 2, 3, 1, 4}));
    ArrayExtensions::Move(list, 4, 0);
    EXPECT_EQ(list, (std::vector{4, 0, 2, 3, 1}));
    EXPECT_THROW(ArrayExtensions::Move(list, 0, 5), std::out_of_range);

    std::string letters = "abcde";
    // The "d" goes from index 3 to 1, and "b" and "c" move back by one place.
    ArrayExtensions::ShiftElement(std::span(letters), 3, 1);
    EXPECT_EQ(letters, "adbce");
    ArrayExtensions::ShiftElement(std::span(letters), 1, 4);
    EXPECT_EQ(letters, "adbce") << "never to the last place";
    ArrayExtensions::ShiftElement(std::span(letters), 1, 3);
    EXPECT_EQ(letters, "abcde");
}

TEST(FixedQueue, HoldsOneItemLessThanItsSize)
{
    FixedQueue<int> queue(3);
    EXPECT_EQ(queue.Enqueue(1), 0);
    EXPECT_EQ(queue.Enqueue(2), 0);
    // A queue of size 3 holds two items, so the third pushes out the 1 and returns it. The calls
    // before return 0 because nothing had to leave.
    EXPECT_EQ(queue.Enqueue(3), 1);
    EXPECT_EQ(std::vector(queue.begin(), queue.end()), (std::vector{2, 3}));
}

TEST(OrderedMap, KeepsInsertionOrder)
{
    OrderedMap<std::string, int> map{{"c", 1}, {"a", 2}, {"b", 3}};
    // Setting an existing key changes the value but keeps its place. A new key goes to the end.
    map.Set("c", 10);
    map.Set("d", 4);
    EXPECT_EQ(KeysOf(map), "cabd");
    EXPECT_EQ(map.At("c"), 10);

    EXPECT_TRUE(map.Remove("a"));
    EXPECT_FALSE(map.Remove("a"));
    // A key that was removed and added again counts as new, so "a" is now last.
    map.Add("a", 5);
    EXPECT_EQ(KeysOf(map), "cbda");
    EXPECT_EQ(map.At("d"), 4) << "those behind a removed entry are still found";
    EXPECT_EQ(map.At("a"), 5);
    EXPECT_EQ(map.Size(), 4);
}

TEST(OrderedMap, LookupsNeverInsert)
{
    OrderedMap<int, int> map{{1, 1}};
    EXPECT_EQ(map.Find(2), nullptr);
    EXPECT_THROW(map.At(2), std::out_of_range);
    EXPECT_THROW(map.Add(1, 2), std::invalid_argument);
    // Proves that the failed calls left no trace: key 2 was not created and the value of key 1 is
    // not 2.
    EXPECT_EQ(map, (OrderedMap<int, int>{{1, 1}}));
    map.Clear();
    EXPECT_TRUE(map.IsEmpty());
    EXPECT_FALSE(map.Contains(1));
}
