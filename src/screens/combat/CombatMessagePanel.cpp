#include "screens/combat/CombatMessagePanel.h"

void CombatMessagePanel::AddMessage(std::string_view message, std::string_view colorRole)
{
    constexpr size_t maxMessages = 9;
    auto &line = messages.Insert(0);
    line.text.SetMarkup(message);
    line.text.SetColor(colorRole);
    if (messages.Size() > maxMessages)
        messages.RemoveLast();
}
