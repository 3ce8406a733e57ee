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
    game->popups.SetupHardPopup<GenericInputFieldPopup>().Setup(Text("enter_username"), "Ysolde Farrow", 20,
                                                                {});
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
    game->stage.layers.Add<SettingsPanel>();
}

CAUSE(Story, MemberRow)
{
    Play(AddPlayer("Ann"));
    game->stage.layers.Add<MemberRow>().SetMark(MemberRow::Mark::Ready);
}
