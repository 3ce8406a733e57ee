/*
 * Lists banked holiday experience by skill and sends the claim. The click itself leaves the list
 * alone; the server's answer empties it. `Setup` and that answer both go through `ShowEntries`, so
 * the list and the visibility of `gainedExperience` change together.
 */
#include "screens/holiday/HolidayEventGainedExperiencePopup.h"

#include "messages/HolidayMessages.h"
#include "session/NetworkClient.h"

HolidayEventGainedExperiencePopup::HolidayEventGainedExperiencePopup()
{
    WhileActive(claim.OnClick,
                [] { NetworkClient::SendAndWait(ClaimPlayerBankedHolidayExperiencesMessage()); });
    WhileActive(NetworkEvents::OnClaimedHolidayExperience, [this] { ShowEntries({}); });
}

void HolidayEventGainedExperiencePopup::Setup(const OrderedMap<Skill, float> &bankedExperiences)
{
    ShowEntries(bankedExperiences);
    Show();
}

/// Sorts the entries by skill.
void HolidayEventGainedExperiencePopup::ShowEntries(const OrderedMap<Skill, float> &experiences)
{
    std::vector<std::pair<Skill, float>> sorted;
    // Walks the enum instead of the map, so the map's own order does not matter. The member with
    // value 0 is left out.
    for (const auto &member : MembersOf<Skill>().All())
        if (const auto *experience = experiences.Find(Skill(member.value)); experience && member.value != 0)
            sorted.emplace_back(Skill(member.value), *experience);
    entries.Fill(sorted,
                 [](auto &row, const auto &entry) { row.SetupExperience(entry.first, entry.second); });
    gainedExperience.SetVisible(!sorted.empty());
}
