import Game.clanevents
import Game.ui

GText {
    required property ClanBossPartyModifierText screen

    widget: screen.line
    font: Theme.largeBold
    textColor: Theme.info
}
