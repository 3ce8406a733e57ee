#include "screens/combat/PvMStatsPopup.h"

#include "base/MapValues.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"

using enum PvmStatType;
using LocalizationManager::GetLocalizedValue;

namespace
{
/// The bosses in the order of the list, with the localization keys of their names.
constexpr std::pair<PvmStatType, const char *> Bosses[] = {
    {Griffin, "griffin"},
    {Devil, "devil"},
    {Hades, "hades"},
    {Zeus, "zeus"},
    {Medusa, "medusa"},
    {Chimera, "chimera"},
    {Kronos, "kronos"},
    {MalignantSpider, "malignant_spider"},
    {SkeletonWarrior, "skeleton_warrior"},
    {OtherworldlyGolem, "otherworldly_golem"},
};

/// Returns true while the debug tools are open on a test server. The boss statistics do not open in this
/// case.
bool IsDebugging()
{
    const auto *deployment = ActiveDeployment();
    return deployment && deployment->Target != DeploymentTarget::Production &&
           PopupManager::Instance().PopupIsActive(HardPopup::DebugToolsPopup);
}
} // namespace

void StatDisplay::Setup(const std::pair<PvmStatType, int> &stat)
{
    const auto *key =
        std::ranges::find(Bosses, stat.first, &std::pair<PvmStatType, const char *>::first)->second;
    bossKills.SetIcon(std::string("Combat/") + key);
    bossKills.SetText(GetLocalizedValue(key) + LocalizationManager::Colon() + std::to_string(stat.second));
}

void PvMStatsPopup::Setup(const OrderedMap<PvmStatType, int> &stats)
{
    if (IsDebugging())
        return Close();
    std::vector<std::pair<PvmStatType, int>> killed;
    int total = 0;
    for (const auto &[boss, key] : Bosses)
        if (stats.Contains(boss)) {
            killed.emplace_back(boss, stats.At(boss));
            total += stats.At(boss);
        }
    bosses.Fill(killed);
    totalBossKills.SetText(GetLocalizedValue("boss_kills", std::to_string(total)));
    reckoningOfTheGods.SetText(GetLocalizedValue("reckoning_of_the_gods_completions",
                                                 std::to_string(ValueOr(stats, ReckoningOfTheGods))));
    guardiansOfTheCitadel.SetText(GetLocalizedValue("guardians_of_the_citadel_completions",
                                                    std::to_string(ValueOr(stats, GuardiansOfTheCitadel))));
    Show();
}
