/*
 * Loads a clan's recruitment page and shows its details, house, members, skills and upgrades.
 * `LoadAndOpen` starts the query on the closed popup, and the popup opens through `Setup` only
 * once the page has arrived. The page is stored, so `Refresh` can build the texts again without
 * another query. Skills and upgrades come as JSON texts inside the page and are parsed on each
 * refresh.
 */
#include "screens/clan/ClanRecruitmentResultPopup.h"

#include <algorithm>

#include "base/Record.h"
#include "data/clan/HouseDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/clan/ApplyToClanPopup.h"
#include "screens/clan/GuildRequests.h"
#include "screens/clan/HouseTexts.h"
#include "screens/clan/RecruitmentTexts.h"
#include "state/clan/ClanApiManager.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/text/Markup.h"

using LocalizationManager::GetLocalizedValue;
using Markup::Localized;
using namespace RecruitmentTexts;

namespace
{
/// Parses a JSON text. Returns an empty value if the text is invalid.
template<class T>
T ParseOrEmpty(const std::string &serialized)
try {
    // Errors are handled for each part, so broken skills or upgrades don't keep the rest of the
    // page from being shown.
    return ReadRecord<T>(ParseJson(serialized));
} catch (const JsonError &error) {
    Log::Warning(std::string("Part of a recruitment page cannot be read: ") + error.what());
    return {};
}

/// Returns a text such as `3. Maren - Leader`.
std::string DescribeMember(size_t number, const ClanRecruimentPageMemberEntry &member)
{
    const auto line = std::to_string(number) + ". " + member.MemberName;
    // A rank of 0 or below is left out, which gives just `3. Maren`.
    return member.Rank <= 0 ? line : line + " - " + GetLocalizedValue(EnumName(GuildRank(member.Rank)));
}
} // namespace

ClanRecruitmentResultPopup::ClanRecruitmentResultPopup()
{
    WhileActive(apply.OnClick, [this] { OnApplyToClanButtonPressed(); });
    // Closes the popup when the player was accepted into a clan.
    WhileActive(GuildManager::OnGuildJoinedOrLeft, [this] { Hide(); });
    KeepFresh([this] { Refresh(); });
}

void ClanRecruitmentResultPopup::LoadAndOpen(const std::string &clanName)
{
    // Uses `query.Start`, because the popup's own `Start` runs routines only while the popup is open.
    PopupManager::Instance().GetPopup<ClanRecruitmentResultPopup>()->query.Start(OpenWhenLoaded(clanName));
}

// Takes the name by value, because the caller's string may be gone or changed by the time the
// routine continues.
Routine<> ClanRecruitmentResultPopup::OpenWhenLoaded(std::string clanName)
{
    // If loading fails, the popup stays closed and the failure is only logged.
    if (auto page = co_await ClanApiManager::GetClanRecruitmentPage(std::move(clanName)))
        Popups::Open<ClanRecruitmentResultPopup>(std::move(*page));
    else
        Log::Error("Failed to get guild recruitment page");
}

void ClanRecruitmentResultPopup::Setup(ClanRecruitmentPageEntry page)
{
    // The parameter is moved from here on. The methods below read the member.
    this->page = std::move(page);
    // `Show` must be called first, because a hidden list would create the views of all its rows, not only of
    // the visible ones.
    Show();
    Refresh();
}

void ClanRecruitmentResultPopup::Refresh()
{
    ShowDetails();
    ShowHouse();
    ShowMembers();
    ShowSkills();
    ShowUpgrades();
}

void ClanRecruitmentResultPopup::ShowDetails()
{
    title.SetMarkup(Localized("recruitment_page_title", {page.ClanName}));
    activityScore.SetText(LabelledValue("activity_score", ActivityScoreOf(page.ActivityScore)));
    recruiting.SetText(LabelledValue("recruiting", YesOrNo(page.IsRecruiting)));
    language.SetText(LabelledValue("language", LanguageOrEnglish(page.Language)));
    category.SetText(LabelledValue("category", NameOfCategory(page.Category)));
    minimumTotalLevel.SetMarkup(Localized("minimum_total_level_required", {page.MinimumTotalLevelRequired}));
    const auto messageText =
        page.RecruitmentMessage.empty() ? Localized("undefined") : Markup::Escape(page.RecruitmentMessage);
    // The message is written by players. It is escaped so that its characters aren't read as
    // markup, while the replacement text is already markup.
    message.SetMarkup(Localized("recruitment_message", {messageText}));
}

void ClanRecruitmentResultPopup::ShowHouse()
{
    const auto &houses = HouseDatabase::GuildHouseList;
    // The id is an index into the list, so negative ids and ids past the end both mean that the
    // clan has no house. With 5 houses, 0 to 4 are valid.
    const bool hasHouse = page.HouseId >= 0 && page.HouseId < std::ssize(houses);
    housePicture.SetVisible(hasHouse);
    if (!hasHouse)
        return house.SetMarkup(Localized("homeless"));
    const auto &owned = *houses[size_t(page.HouseId)];
    HouseTexts::ShowPicture(housePicture, owned);
    house.SetMarkup(Localized(owned.Name) + " (" + Localized("tier") + " " +
                    std::to_string(page.HouseId + 1) + ")");
}

void ClanRecruitmentResultPopup::ShowMembers()
{
    size_t number = 0;
    members.Fill(page.Memberlist,
                 [&](TextRow &row, const auto &member) { row.Setup(DescribeMember(++number, member)); });
}

void ClanRecruitmentResultPopup::ShowSkills()
{
    OrderedMap<Skill, double> experiences;
    // The page stores the experience as `float`, but `ShowAll` takes `double`. Unreadable skills
    // leave the map empty.
    for (const auto &[skill, experience] : ParseOrEmpty<OrderedMap<Skill, float>>(page.SerializedSkills))
        experiences.Set(skill, experience);
    // `ShowAll` fills the rows and also returns the total level, so the two can't differ.
    const int total = GuildMemberSkillEntry::ShowAll(skills, experiences);
    totalLevel.SetMarkup(Localized("stats_and_total_level", {total}));
}

void ClanRecruitmentResultPopup::ShowUpgrades()
{
    // Unreadable upgrades give an empty list, so the count is 0 and each upgrade appears as not
    // unlocked.
    const auto unlocked = ParseOrEmpty<std::vector<UpgradeType>>(page.SerializedUpgrades);
    const auto &all = UpgradeDatabase::ClanUpgradeList;
    upgradeCount.SetText(LabelledValue("upgrades", ValueOfMaximum(int(unlocked.size()), int(all.size()))));
    // Lists every clan upgrade, not just the unlocked ones. With 3 of 10 unlocked there are 10
    // entries, and 3 of them are passed `true`.
    upgrades.Fill(all, [&](ClanRecruitmentUpgradeEntry &entry, const Upgrade *upgrade) {
        entry.Setup(upgrade->Type, std::ranges::count(unlocked, upgrade->Type) > 0);
    });
}

void ClanRecruitmentResultPopup::OnApplyToClanButtonPressed()
{
    // The check shows its own error, so nothing more is needed when it returns true.
    if (!GuildRequests::ShowErrorIfCannotApply(page.ClanName, page.MinimumTotalLevelRequired))
        Popups::Open<ApplyToClanPopup>(page.ClanName);
}
