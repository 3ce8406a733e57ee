import Game.clanevents
import Game.ui

GText {
    required property ClanBossPartyModifierText viewModel

    widget: viewModel.nameAndTier
    font: Theme.largeBold
    textColor: Theme.info
}
