#include "screens/combat/group/CombatFightPageGroup.h"

#include "state/combat/CombatTeamManager.h"

CombatFightPageGroup::CombatFightPageGroup(ViewModel *parent) : CombatFightPage(parent)
{
    WhileActive(CombatTeamManager::OnTeamChanged, [this] { ShowMembers(); });
    const auto playEffectAtMember = [this](ParticleEffectType effect) {
        return [this, effect](const FightManager::Fighter &fighter) {
            if (const auto *panel = GetGroupCombatPlayerEntry(fighter))
                PlayEffectAt(panel->healthBar, effect, 1);
        };
    };
    WhileActive(FightManager::OnLootReceived, playEffectAtMember(ParticleEffectType::MagicEnchant));
    WhileActive(FightManager::OnPlayerAte, [heal = playEffectAtMember(ParticleEffectType::Heal)](
                                               const auto &eater, auto &) { heal(eater); });
}

CombatGroupPlayerPanelEntry *
CombatFightPageGroup::GetGroupCombatPlayerEntry(const FightManager::Fighter &member)
{
    for (auto &panel : members)
        if (panel.Member() == member)
            return &panel;
    return nullptr;
}

std::vector<CombatPlayerPanelEntry *> CombatFightPageGroup::PlayerPanels()
{
    std::vector<CombatPlayerPanelEntry *> panels;
    for (auto &panel : members)
        panels.push_back(&panel);
    return panels;
}

void CombatFightPageGroup::ShowFight()
{
    ShowMembers();
    CombatFightPage::ShowFight();
}

void CombatFightPageGroup::ShowMembers()
{
    const auto group = FightManager::Instance().Group();
    if (!group)
        return;
    constexpr auto maxPanels = CombatTeamManager::MAX_MEMBERS;
    auto shown = group->Members();
    if (shown.size() > maxPanels) {
        Log::Warning("More team members (" + std::to_string(shown.size()) +
                     ") than available player entries (" + std::to_string(maxPanels) + ")");
        shown.resize(maxPanels);
    }
    members.Fill(shown);
}
