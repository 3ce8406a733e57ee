#include "tests/stories/Screenshot.h"
#include "ui/motion/ParticleEffectManager.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/Popups.h"
#include "ui/widgets/MemberRow.h"
#include "ui/widgets/SettingsPanel.h"

SCREENSHOT(Story, GenericPopup, PopupBackground)
{
    Play(AddPlayer("Ann"));
    server->Console.Run("error Ann InventoryTooFull");
    NextMessage();
}

SCREENSHOT(Story, LoadingPopup)
{
    Play(AddPlayer("Ann"));
    Popups::ShowLoading();
}

SCREENSHOT(Story, GenericInputFieldPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<GenericInputFieldPopup>(Text("enter_username"), "Ysolde Farrow", 20, nullptr);
}

SCREENSHOT(Story, ParticleEffect)
{
    Play(AddPlayer("Ann"));
    ParticleEffectManager::Instance().PlayEffect(ParticleEffectType::MagicEnchant);
}

SCREENSHOT(Story, SoftMessagePopup)
{
    Play(AddPlayer("Ann"));
    server->Console.Run("give Ann gold 1234567");
    Synchronize();
}

SCREENSHOT(Story, SettingsPanel, LanguageButton)
{
    Play(AddPlayer("Ann"));
    Alone<SettingsPanel>();
}

SCREENSHOT(Story, MemberRow)
{
    Play(AddPlayer("Ann"));
    auto &row = Alone<MemberRow>();
    row.SetName("2. Maren - Deputy");
    row.SetMark(MemberRow::Mark::Ready);
}
