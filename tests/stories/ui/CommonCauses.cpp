#include "tests/stories/Cause.h"
#include "ui/motion/ParticleEffectManager.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/Popups.h"
#include "ui/widgets/MemberRow.h"
#include "ui/widgets/SettingsPanel.h"

CAUSE(Story, GenericPopup, PopupBackground)
{
    Play(AddPlayer("Ann"));
    server->Console.Run("error Ann InventoryTooFull");
    NextMessage();
}

CAUSE(Story, LoadingPopup)
{
    Play(AddPlayer("Ann"));
    Popups::ShowLoading();
}

CAUSE(Story, GenericInputFieldPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<GenericInputFieldPopup>(Text("enter_username"), "Ysolde Farrow", 20, nullptr);
}

CAUSE(Story, ParticleEffect)
{
    Play(AddPlayer("Ann"));
    ParticleEffectManager::Instance().PlayEffect(ParticleEffectType::MagicEnchant);
}

CAUSE(Story, SoftMessagePopup)
{
    Play(AddPlayer("Ann"));
    server->Console.Run("give Ann gold 1234567");
    Settle();
}

CAUSE(Story, SettingsPanel, LanguageButton)
{
    Play(AddPlayer("Ann"));
    Alone<SettingsPanel>();
}

CAUSE(Story, MemberRow)
{
    Play(AddPlayer("Ann"));
    auto &row = Alone<MemberRow>();
    row.SetName("2. Maren - Deputy");
    row.SetMark(MemberRow::Mark::Ready);
}
