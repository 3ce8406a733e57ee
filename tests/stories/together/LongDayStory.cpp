/*
 * Plays eight simulated hours with a fight running while bots chat, trade, and leave and rejoin
 * the clan. Memory after the first hour is the baseline for memory after the last.
 */
#include "screens/combat/CombatActiveStaticPopup.h"
#include "tests/MemoryInUse.h"
#include "tests/stories/together/ActivityStory.h"

namespace
{
class LongDayStory : public ActivityStory
{
protected:
    /// Lets an hour pass in which bots chat, trade and act in the clan.
    void PassHour(int hour)
    {
        for (int part = 0; part < 12; ++part) {
            for (int i = 0; i < 5; ++i) {
                // Continues across hours, so that no number repeats: hour 0 uses 1 to 60, and hour
                // 1 starts at (12 + 0) * 5 + 0 + 1 = 61.
                const auto number = std::to_string((hour * 12 + part) * 5 + i + 1);
                for (const auto &line :
                     {"say Signe general number " + number, "say Tjark clan_private number " + number,
                      "whisper Runa Ann number " + number,
                      "market-offer Sunniva sells copper_ore 3 " + number,
                      "market-offer Signe buys copper_ore 3 " + number})
                    server->Console.Run(line);
            }
            server->Console.Run("clan-kick Signe Halvard");
            server->Console.Run("clan-join Halvard Lanternkeepers");
            // Shows the fight for only five minutes in each hour, because rendering it takes the most time.
            if (part == 0)
                Click(CombatActiveStaticPopup::Instance().returnToCombat);
            if (part == 1)
                GoTo(Content::HomePage);
            // Thirty steps of 10 seconds make five minutes, and twelve parts make the hour.
            for (int seconds = 0; seconds < 300; seconds += 10)
                Clock::Step(10);
            Synchronize();
        }
        AdvanceTime(0.1);
    }
};
} // namespace

TEST_F(LongDayStory, MemoryDoesNotGrow)
{
    server->Console.Run("veteran Ann");
    Window();
    Play(Ann());
    Begin(Activity::Fight);
    GoTo(Content::HomePage);
    PassHour(0);
    // Measured after a full hour, so that whatever is loaded once on first use already counts.
    const auto afterOne = MemoryInUse();
    for (int hour = 1; hour < 8; ++hour)
        PassHour(hour);
    EXPECT_LT(double(MemoryInUse()), 1.1 * double(afterOne));
    // If the fight had ended early, the comparison would cover less than intended.
    EXPECT_TRUE(Fight().IsRunning());
}
