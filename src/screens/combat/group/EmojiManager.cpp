#include "screens/combat/group/EmojiManager.h"

#include "base/Enum.h"

Emoji::Emoji(ViewModel *parent, EmojiType type) : ViewModel(parent), Type(type)
{
    picture.SetIcon(EmojiManager::IconOf(type));
}

void Emoji::Play(QPointF position)
{
    this->position = position;
    Q_EMIT moved();
    SetActive(true);
    CancelPreviousAndStart(Rise());
}

Routine<> Emoji::Rise()
{
    picture.SetAlpha(1);
    picture.SetOffset({});
    picture.SetScale(0);
    picture.SetScale(1, 0.25);
    co_await Clock::Seconds(1.25);
    picture.SetOffset({0, -24}, 0.5);
    picture.SetAlpha(0, 0.5);
    co_await Clock::Seconds(0.5);
    SetActive(false);
}

EmojiManager::EmojiManager(ViewModel *parent) : ViewModel(parent)
{
    for (const auto &[name, value] : MembersOf<EmojiType>().All())
        emojis.Add(EmojiType(value)).SetActive(false);
}

void EmojiManager::PlayEffect(EmojiType type, QRectF memberPanel)
{
    for (auto &emoji : emojis)
        if (emoji.Type == type)
            emoji.Play(memberPanel.center());
}

std::string EmojiManager::IconOf(EmojiType type)
{
    return "emoji_" + EnumName(type);
}
