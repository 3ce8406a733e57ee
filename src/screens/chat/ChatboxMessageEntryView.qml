import Game.chat
import Game.ui

GChatLine {
    required property ChatboxMessageEntry screen

    time: screen.time.text
    name: screen.name.text
    text: screen.words.text
    kind: screen.kind
    ironman: screen.ironman.visible
    premium: screen.premium.visible
    premiumPlus: screen.premiumPlus.visible
}
