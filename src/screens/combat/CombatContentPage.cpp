#include "screens/combat/CombatContentPage.h"

#include "data/combat/CombatZones.h"
#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "screens/combat/BossDefeatedPopup.h"
#include "screens/combat/UITaskCombat.h"
#include "screens/combat/group/GroupCombatLootPopup.h"
#include "screens/combat/group/GroupOffers.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

CombatContentPage::CombatContentPage(ViewModel *parent) : ContentPageTasks(parent, ::TaskType::Combat)
{
    ShowSidePanel = false;
    lobby.SetActive(false);
    fight.SetActive(false);
    groupFight.SetActive(false);
    WhileActive(CombatStateManager::OnStateChanged, [this] { ShowState(); });
    WhileActive(BossKeyManager::OnBossUnlocked, [this](const JobTask &boss) {
        // Opens the boss's lobby only while the list of monsters is visible. The player may have entered
        // another lobby or fight before the server's response arrived.
        if (monsterList.IsVisible())
            FightManager::Instance().Setup(boss);
    });
    WhileActive(viewOpenLobbies.OnClick, [this] { OnViewOpenLobbiesButtonPressed(); });
    WhileActive(CombatTeamManager::OnKicked, [this] { lobby.GoBack(); });
    // These events are also handled while another page is open.
    subscriptions.Subscribe(CombatTeamManager::OnJoined,
                            [] { NavigationManager::Instance().SelectTab(Content::Combat); });
    subscriptions.Subscribe(FightManager::OnBossDroppedLoot, [](const JobTask &boss, const ItemChange &drop,
                                                                const std::string &winner) {
        BossDefeatedPopup::Open(boss, ItemDatabase::GetItem(drop.ItemId), int(drop.Amount), winner);
    });
    subscriptions.Subscribe(FightManager::OnGroupFightOver, [](const std::shared_ptr<CombatTeam> &group) {
        Popups::Open<GroupCombatLootPopup>(group);
    });
    subscriptions.Subscribe(NetworkEvents::OnOpenCombatLobbiesReceived, [this](const auto &message) {
        // The zone is -1 if the player has left the list of monsters since the request.
        const int zone = GetCurrentlyViewedCombatZoneId();
        GroupOffers::SetupOpenCombatLobbies(zone < 0 ? "" : CombatZones::GetNameKeys().at(size_t(zone)),
                                            message.Lobbies);
    });
    subscriptions.Subscribe(PlayerExterminating::OnStartCombat, [](const JobTask &monster) {
        // If the player has just left a fight, ignores the next fight of the same assignment, which the
        // server may already have started. A newly requested assignment still starts.
        if (FightManager::Instance().HasJustLeft() &&
            !Requests::GetAnsweredRequest<GetExterminatingAssignmentMessage>())
            return;
        NavigationManager::Instance().SelectTab(Content::Combat);
        FightManager::Instance().ImmediatelyBeginCombat(monster);
    });
}

int CombatContentPage::GetTabIndexOfMonster(std::string_view monsterName) const
{
    return ZoneOf(FindTileByName(monsterName));
}

int CombatContentPage::ZoneOf(const UITask *tile) const
{
    int zone = 0;
    for (const TaskPanel &panel : taskPanels) {
        if (tile && tile->ParentViewModel() == &panel)
            return zone;
        ++zone;
    }
    return 0;
}

void CombatContentPage::OpenMonster(const UITask *monster)
{
    const auto &combat = CombatStateManager::Instance();
    if (combat.State() == CombatState::InLobbyGroup)
        return Popups::ShowError("leave_monster_first");
    if (combat.IsInCombat())
        return Popups::ShowError("already_in_combat");
    if (combat.State() == CombatState::InLobbySolo)
        // Closes the previous monster's lobby, because a locked boss opens a dialog instead of a lobby.
        FightManager::Instance().ClearCombatLogic();
    auto &navigation = NavigationManager::Instance();
    const auto previousContent = navigation.ActiveContent();
    const auto *tile = dynamic_cast<const UITaskCombat *>(monster);
    if (!tile || (!IsActive() && !navigation.SelectTab(Content::Combat)))
        return;
    // Closes the quest popup, in which the player may have chosen the monster. The popup closes automatically
    // only if the page changes.
    PopupManager::Instance().ClosePopupIfActive(HardPopup::QuestsPopup);
    lobby.SetPreviousNavigationTab(previousContent);
    Panels()->SelectPanel(ZoneOf(tile));
    tile->OnClick();
}

int CombatContentPage::GetCurrentlyViewedCombatZoneId()
{
    return IsActive() && monsterList.IsVisible() ? Panels()->GetIndexOfActiveTab() : -1;
}

void CombatContentPage::OnViewOpenLobbiesButtonPressed()
{
    const int zone = GetCurrentlyViewedCombatZoneId();
    if (zone < 0)
        return Log::Error("Couldn't find active combat zone");
    NetworkClient::SendData(RequestOpenCombatLobbiesByZoneMessage{.ZoneId = std::uint8_t(zone)});
}

void CombatContentPage::OnShown()
{
    FightManager::Instance().OnPageVisibilityChanged(true);
    ShowState();
}

void CombatContentPage::OnHidden()
{
    FightManager::Instance().OnPageVisibilityChanged(false);
    lobby.SetPreviousNavigationTab(Content::Combat);
    NavigationManager::Instance().SetupNavigationUI(true);
}

UITask *CombatContentPage::MakeTile(TaskPanel &panel, const JobTask &task)
{
    panel.WidenLoneTile = true;
    return &panel.Add<UITaskCombat>(TaskType, task);
}

/// Shows the monsters, the lobby or the fight. A fight covers the whole window, without navigation and
/// header.
void CombatContentPage::ShowState()
{
    const auto state = CombatStateManager::Instance().State();
    const bool isInLobby = state == CombatState::InLobbySolo || state == CombatState::InLobbyGroup;
    const bool isInFight = state == CombatState::InSoloCombat || state == CombatState::InGroupCombat;
    if (isInFight)
        lobby.SetPreviousNavigationTab(Content::Combat);
    ShowNavigationPanelAndHeader = !isInFight; // read by `NavigationManager` after it has shown the page
    NavigationManager::Instance().SetupNavigationUI(!isInFight);
    monsterList.SetVisible(!isInLobby && !isInFight);
    lobby.SetActive(isInLobby);
    fight.SetActive(state == CombatState::InSoloCombat);
    groupFight.SetActive(state == CombatState::InGroupCombat);
}

UITask *CombatContentPage::FindTileByName(std::string_view monsterName) const
{
    for (const auto &[position, tile] : StoredUITasks)
        if (tile->Task.Name == monsterName)
            return tile;
    return nullptr;
}
